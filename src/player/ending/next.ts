import { isAdaptive } from "../../attempt/course";
import { nextQuestion, renderQuestionSuccess } from "../../attempt/questions";
import { submitTest } from "../../attempt/submission";
import { ae } from "../../runtime/ae";
import { cancelHintOffer } from "../help/offer";
import { guidedPracticeNavigation } from "../navigation/actions";
import { closeViewModal } from "../panels/actions";
import { player, update } from "../store";
import { resetModals, submitTestHandler } from "./actions";
import { isGoalReached } from "./state";

/** Next and Skip: the next question, or the end of the run. */
export function goOn(): void {
  const { run, question, ending, progress } = player();
  update({ question: { reveal: null }, errors: { isReporting: false } });
  resetModals();
  closeViewModal();
  cancelHintOffer();
  if (run.isGuidedPractice) guidedPracticeNavigation(1);
  else if (!isAdaptive()) {
    if (question.mode === "question") ae.controllers.tv?.logAdsEvent?.({ status: "skipped" });
    update({ question: { loadingMessage: "loading question" } });
    nextQuestion();
  } else if (isGoalReached(ending, progress, question.pAndF)) submitTest();
  else renderQuestionSuccess();
}

/** Every question has its answer. */
export function submitQuiz(): void {
  resetModals();
  cancelHintOffer();
  if (player().question.isAnsweredThrough) submitTestHandler();
  else nextQuestion();
}
