/** For lists whose elements move with their items. Not in `markup`: the player, which draws none, would load it. */
export { repeat } from "lit-html/directives/repeat.js";
