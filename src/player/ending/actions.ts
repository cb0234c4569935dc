import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { update } from "../store";

/** What other parts of the app call here. */
export const endingOperations = {
  showSubmitPracticePage(learner) {
    const loader = learner?.newUser ? null : "testLoader";
    update({ screen: { page: loader, loader: "submitting practice" } });
  },
  showCompletionPage() {},
  resetModals() {},
} satisfies Partial<PlayerView>;

export const completion: PlayerRender["completion"] = () => {};
