/**
 * For lists whose elements move with their items. Not in `markup`, or the player, which has no such list, would load
 * it.
 */
export { repeat } from "lit-html/directives/repeat.js";
