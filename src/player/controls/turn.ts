import { turnTo } from "../navigation/actions";
import { update } from "../store";

/** Leaves the question on screen for its neighbour. */
export function turn(page: "next" | "previous"): void {
  update({ question: { loadingMessage: "loading question" } });
  turnTo(page);
}
