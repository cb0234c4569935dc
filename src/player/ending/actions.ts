/*
 * Handles the end of a run: submits it where that is due, keeps the score and leads on to the
 * result. The completion drawing picks the way by the kind of run, and an ordinary practice goes
 * through submitTest to showCompletionPage.
 */
import { keepScore } from "../../assessment/attempts/last-score";
import { submitTest } from "../../attempt/submission/submission";
import { catchFocus } from "../../platform/windows/catch-focus";
import { ae, type PlayerRender, type PlayerView } from "../../runtime/ae";
import {
  autoCompletePractice,
  endPreview,
  showCompletePracticeDialog,
  showLoader,
  showSubmitPracticePage,
} from "../actions";
import { events } from "../events";
import { resetModals } from "../overlays";
import { player, update } from "../store";
import { viewResultHandler } from "../ways-out";
import { isGoalReached } from "./state";

const showCompletionPage: PlayerView["showCompletionPage"] = (submitted) => {
  events.trigger("submitted");
  const { testId, testTitle, testType } = player().run;
  if (submitted?.testScore) {
    const test = { _id: testId, title: testTitle, testType: { name: testType } };
    // The fields of testScore are spread last and win over testID and test if they share a name.
    // The second argument is the score held by the attempt so far, or 0.
    keepScore({ testID: testId, test, ...submitted.testScore }, player().attempt.testScore ?? 0);
  }
  update({ screen: { hasHeader: false, page: "testLoader" } });
  viewResultHandler();
};

/** What the page publishes of this region. */
export const endingOperations = {
  showSubmitPracticePage,
  showCompletePracticeDialog,
  showCompletionPage,
  resetModals,
  checkPracticeCompletion(pointsAndAwards) {
    const { ending, progress } = player();
    return isGoalReached(ending, progress, pointsAndAwards);
  },
  autoCompletePractice,
} satisfies Partial<PlayerView>;

/** No question is left. A quiz waits for its learner, or its clock, to submit it. */
const completion: PlayerRender["completion"] = () => {
  const { run } = player();
  if (run.isSpacedPractice) {
    update({ screen: { page: "submittingSpacedPractice", hasHeader: false } });
    submitTest({ success: (submitted) => ae.views.tv?.render.spacedPracticeCompletion(submitted) });
    return;
  }
  if (run.isPreview) {
    endPreview();
    return;
  }
  if (run.testType === "quiz") {
    // With isAnsweredThrough set, submitQuiz submits the quiz instead of asking for another
    // question.
    update({ question: { loadingMessage: "", isSending: false, isAnsweredThrough: true } });
    catchFocus(document.getElementById("questionContainer"));
  } else {
    showLoader("Submitting Practice");
    submitTest({ success: (submitted) => showCompletionPage(submitted) });
  }
  // Reached for a quiz and an ordinary practice only, since the two branches above return. For a
  // practice it stands outside the success callback, so it fires even if the submission fails.
  events.trigger("renderCompletion");
};

export const endingDrawing = {
  completion,
  previewCompletion: endPreview,
} satisfies Partial<PlayerRender>;
