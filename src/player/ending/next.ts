import { logAdsEvent } from "../../attempt/analytics";
import { isAdaptive } from "../../attempt/course";
import { nextQuestion } from "../../attempt/questions/next";
import { renderQuestionSuccess } from "../../attempt/questions/showing";
import { testData } from "../../attempt/record";
import { ae } from "../../runtime/ae";
import { cancelHintOffer } from "../help/offer";
import { guidedPracticeNavigation } from "../navigation/actions";
import { closeOverlays } from "../overlays";
import { player, update } from "../store";
import { endingOperations, submitTestHandler } from "./actions";
import { isGoalReached, wayOn } from "./state";

/** Next and Skip: the next question, or the end of the run. */
export const goOn = (): void => leaveQuestion({ bySwipe: false });

/** A swipe to the left over the verdict. At the end of the pool it leads on after a wrong answer, too. */
export const goOnBySwipe = (): void => leaveQuestion({ bySwipe: true });

function leaveQuestion({ bySwipe }: { bySwipe: boolean }): void {
  const { run, question } = player();
  const isSkipped = question.mode === "question";
  update({ question: { reveal: null } });
  closeOverlays();
  cancelHintOffer();
  if (run.isGuidedPractice) guidedPracticeNavigation(1);
  else if (isAdaptive()) goOnAdaptively(bySwipe);
  else {
    if (isSkipped) logAdsEvent({ status: "skipped" });
    update({ question: { loadingMessage: "loading question" } });
    nextQuestion();
  }
}

function goOnAdaptively(bySwipe: boolean): void {
  const { run, question, ending, progress } = player();
  const { availableQuestionsCount: available, pointsAndAwards } = question.questionResponse ?? {};
  // A question that doesn't say how many are left is not the last one.
  const isPoolUsedUp =
    available !== undefined && available <= 1 && (bySwipe || testData.evalResult?.correct === true);
  const { diagnosticTest, spacedPractice } = ae.views;
  const way = wayOn({
    isPoolUsedUp,
    isGoalReached: isGoalReached(ending, progress, question.pAndF),
    isSignedIn: run.userSignedIn,
    hasMemoryBoost:
      Boolean(spacedPractice?.isAvailable) && !ending.practiceAutoCompleted && !diagnosticTest?.attemptedNow,
  });
  if (way === "memory boost") {
    const questionCount = (pointsAndAwards?.correctAnswers ?? 0) + 1;
    ae.views.tv?.render.spacedPracticeForPreq({ restart: isPoolUsedUp, questionCount });
  } else if (way === "dialog") endingOperations.showCompletePracticeDialog();
  else if (way === "submission") endingOperations.autoCompletePractice(!bySwipe || !isPoolUsedUp);
  else renderQuestionSuccess();
}

/** Every question has its answer. */
export function submitQuiz(): void {
  closeOverlays();
  cancelHintOffer();
  if (player().question.isAnsweredThrough) submitTestHandler();
  else nextQuestion();
}
