import type { Hint } from "../../attempt/record";
import { update } from "../store";
import { hintLine } from "./state";

/** Offers the hints of the question in a pop-up. */
export function showHintDialog(hints: Hint[]): void {
  update({ help: { hintPopup: hintLine(hints) } });
}
