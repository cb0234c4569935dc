import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { update } from "../store";

/** What other parts of the app call here. */
export const questionOperations = {
  getAdaptiveQuestionTimeSpent: () => 0,
  showRetryButton() {
    update({ question: { isOffline: true, isFetching: false } });
  },
  holdNext() {},
  releaseAnswer() {},
} satisfies Partial<PlayerView>;

export const questionDrawing = {
  question() {},
  feedback() {},
} satisfies Partial<PlayerRender>;
