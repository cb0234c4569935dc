import type { PointsAndAwards } from "../assessment/records";
import { logAdsEvent } from "../attempt/analytics";
import { isAdaptive } from "../attempt/course";
import { nextQuestion, prevQuestion } from "../attempt/questions/next";
import { renderQuestionInTest, renderQuestionSuccess } from "../attempt/questions/showing";
import { ae } from "../runtime/ae";
import { autoCompletePractice, showCompletePracticeDialog, submitTestHandler } from "./actions";
import { isGoalReached, wayOn } from "./ending/state";
import { cancelHintOffer } from "./hint-offer";
import { renderGuidedQuestion } from "./launch";
import { closeOverlays } from "./overlays";
import { player, update } from "./store";

// From the question on screen to another one, or to the end of the run.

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

/** An exercise has a NEXT of its own. It shows no verdict, behind which the next question could be fetched. */
export function leaveExercise(pAndF: PointsAndAwards | null = null, next: () => void): void {
  update({ question: { pAndF } });
  goOnAdaptively(false, next);
}

function goOnAdaptively(bySwipe: boolean, next = renderQuestionSuccess): void {
  const { run, question, ending, progress, attempt } = player();
  const available = question.questionResponse?.availableQuestionsCount;
  // Without a count, the question doesn't count as the last one.
  const isPoolUsedUp =
    available !== undefined && available <= 1 && (bySwipe || attempt.evalResult?.correct === true);
  const { diagnosticTest, spacedPractice } = ae.views;
  const way = wayOn({
    isPoolUsedUp,
    isGoalReached: isGoalReached(ending, progress, question.pAndF),
    isSignedIn: run.userSignedIn,
    hasMemoryBoost:
      Boolean(spacedPractice?.isAvailable) && !ending.practiceAutoCompleted && !diagnosticTest?.attemptedNow,
  });
  if (way === "question") {
    next();
    return;
  }
  // Whoever closes what comes at the goal finds Next, also below an exercise.
  update({ question: { mode: "feedback", isSending: false } });
  if (way === "memory boost") {
    // Only the last result says it for sure: the question's own record may or may not count its answer.
    const questionCount = question.pAndF?.correctAnswers ?? 0;
    ae.views.tv?.render.spacedPracticeForPreq({ restart: isPoolUsedUp, questionCount });
  } else if (way === "dialog") showCompletePracticeDialog();
  else autoCompletePractice(!bySwipe || !isPoolUsedUp);
}

/** Every question has its answer. */
export function submitQuiz(): void {
  closeOverlays();
  cancelHintOffer();
  if (player().question.isAnsweredThrough) submitTestHandler();
  else nextQuestion();
}

/** Goes to the neighbouring question of a guided practice; beyond its ends there is none. */
export function guidedPracticeNavigation(step: 1 | -1): void {
  const { questionId, questionItemsArray } = player().run;
  const place = questionItemsArray.indexOf(questionId);
  const next = place < 0 ? undefined : questionItemsArray[place + step];
  if (next === undefined) return;
  const { hasPrevious, hasNext } = player().navigation;
  update({ run: { questionId: next }, navigation: { hasPrevious: false, hasNext: false } });
  renderGuidedQuestion({
    error: () => update({ run: { questionId }, navigation: { hasPrevious, hasNext } }),
  });
}

/** Leaves the question on screen without an answer, for the next, the one before or that of a page. */
export function turnTo(page: "next" | "previous" | number): void {
  logAdsEvent({ status: "skipped" });
  if (typeof page === "number") {
    renderQuestionInTest({ sequence: page });
    return;
  }
  closeOverlays();
  cancelHintOffer();
  if (page === "next") nextQuestion();
  else prevQuestion();
}

/** The same by a key or a finger, which have no button to say that they were heard. */
export function turn(page: "next" | "previous"): void {
  update({ question: { loadingMessage: "loading question" } });
  turnTo(page);
}
