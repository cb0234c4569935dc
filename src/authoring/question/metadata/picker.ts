import { pickers } from "../../pickers";
import { state, update } from "../store";

/** All fields of the page in which concepts, grades and standards are chosen. */
export const pick = pickers({
  state: () => state().pickers,
  change: (part) => update({ pickers: { ...state().pickers, ...part } }),
});
