import { isAdaptive } from "../../attempt/course";
import { submitTest } from "../../attempt/submission";
import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { loadUrl, viewResultHandler } from "../leaving/actions";
import { removeKeyQuestionAnim } from "../question/key-question";
import { player, update } from "../store";
import { isGoalReached } from "./state";

/** Closes the offers that belong to the question on screen. */
export function resetModals(): void {
  update({ help: { hintPopup: "" } });
  removeKeyQuestionAnim();
}

function showCompletionPage(): void {
  update({ ending: { isTestComplete: true }, screen: { hasHeader: false, page: "testLoader" } });
  viewResultHandler();
}

/** The header's Submit. */
export function submitTestHandler(): void {
  submitTest();
}

/** The header's way out. An adaptive practice counts as it stands. */
export function goBack(): void {
  if (isAdaptive()) submitTest();
  else loadUrl();
}

/** What other parts of the app call here. */
export const endingOperations = {
  showSubmitPracticePage(learner) {
    const page = learner?.newUser ? null : "testLoader";
    update({ screen: { page, hasHeader: false, loader: "submitting practice" } });
  },
  showCompletionPage,
  resetModals,
  checkPracticeCompletion(pointsAndAwards) {
    const { ending, progress } = player();
    return isGoalReached(ending, progress, pointsAndAwards);
  },
} satisfies Partial<PlayerView>;

/** No question is left. A quiz waits for its learner, or its clock, to submit it. */
export const completion: PlayerRender["completion"] = () => {
  if (player().run.testType === "quiz") {
    update({ question: { loadingMessage: "", isSending: false, isAnsweredThrough: true } });
    return;
  }
  update({ screen: { page: "testLoader", hasHeader: false, loader: "Submitting Practice" } });
  submitTest({ success: showCompletionPage });
};
