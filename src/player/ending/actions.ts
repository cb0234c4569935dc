import { keepScore } from "../../assessment/last-score";
import { isTeacher } from "../../assessment/roles";
import { isAdaptive } from "../../attempt/course";
import { getAttemptedPercentage } from "../../attempt/questions/next";
import { renderQuestionInTest } from "../../attempt/questions/showing";
import { testData } from "../../attempt/record";
import { isSubmitting, submitTest } from "../../attempt/submission/submission";
import { ae, type PlayerRender, type PlayerView } from "../../runtime/ae";
import { events } from "../events";
import { resumeHintOffer } from "../help/offer";
import { loadPracticeHome, viewResultHandler } from "../leaving/actions";
import { closeOverlays, resetModals } from "../overlays";
import { passesHost } from "../page/widget-gate";
import { firstQuestion } from "../question/state";
import { isBeginning, startPractice } from "../run/launch";
import { player, update } from "../store";
import { pauseTimer } from "../timer/actions";
import { firstEnding, isGoalReached } from "./state";

/** Back from a dialog to the question. */
export function closeDialog(): void {
  update({ dialogs: { open: null } });
  resumeHintOffer();
}

/** The header's Submit. */
export function tapSubmit(): void {
  if (passesHost({ submits: true })) submitTestHandler();
}

/**
 * The practice widget's host hides it. Ends when the service has the attempt, if there is one: a widget that was only
 * looked at has none.
 */
export function submitForHost(): Promise<void> | undefined {
  const { run, ending } = player();
  const begins = isBeginning();
  if ((run.isPracticeWidget && !begins) || ending.isTestComplete) return undefined;
  tapSubmit();
  if (!begins && !isSubmitting()) return undefined;
  return new Promise((taken) => events.once("submitted", () => taken()));
}

/** Submits the attempt; while questions are left, the learner is asked first. */
export function submitTestHandler(): void {
  if (player().ending.isSubmitting) return;
  closeOverlays();
  if (!isAdaptive() && getAttemptedPercentage() < 100) update({ dialogs: { open: "testSubmitModal" } });
  else submitRun();
}

/** Submits the attempt as it stands; its report follows. */
export function submitRun(): void {
  const { run } = player();
  update({ dialogs: { open: null } });
  // Nothing of a preview is sent, and nothing follows.
  if (run.isPreview) return;
  pauseTimer();
  update({ ending: { isSubmitting: true } });
  if (run.isPracticeWidget) {
    showSubmitPracticePage();
    if (isBeginning()) events.once("startTest", () => submitTest());
    // The attempt begins only now, and ends at once.
    else startPractice({ submit: true });
    return;
  }
  if (!isAdaptive()) showLoader("loading practice details");
  submitTest();
}

/** The header's way out. An adaptive practice counts as it stands. */
export function goBack(): void {
  const { run, ending } = player();
  if (isAdaptive()) submitRun();
  else if (ending.isTestComplete || isTeacher(testData.userInfo) || run.isGuidedPractice) loadPracticeHome();
  else {
    closeOverlays();
    update({ dialogs: { open: "testExitModal" } });
  }
}

function showLoader(loader: string): void {
  update({ screen: { page: "testLoader", hasHeader: false, loader } });
}

function showSubmitPracticePage(): void {
  closeOverlays();
  showLoader("submitting practice");
}

function showCompletePracticeDialog(): void {
  update({ dialogs: { open: "completePracticeModal" } });
  if (assessment_configs.isApp()) window.scrollTo({ top: 0 });
}

/** From the dialog at the goal: on with the next question, and never asked again. */
export function keepPracticing(): void {
  if (player().ending.isGoingOn) return;
  update({ ending: { practiceAutoCompleted: true, isGoingOn: true } });
  // The dialog covers the wait; also when no question comes, for what then helps lies under it.
  events.once("question.fetchComplete", () => {
    update({ ending: { isGoingOn: false }, dialogs: { open: null } });
  });
  renderQuestionInTest({ sequence: testData.sequence + 1 });
}

const showCompletionPage: PlayerView["showCompletionPage"] = (submitted) => {
  events.trigger("submitted");
  const { testId, testTitle, testType } = player().run;
  if (submitted?.testScore) {
    const test = { _id: testId, title: testTitle, testType: { name: testType } };
    keepScore({ testID: testId, test, ...submitted.testScore }, testData.testScore ?? 0);
  }
  update({ screen: { hasHeader: false, page: "testLoader" } });
  viewResultHandler();
};

function renderPreviewCompletion(): void {
  pauseTimer();
  update({ screen: { page: "previewCompletionPage" } });
}

/** What other parts of the app call here. */
export const endingOperations = {
  showSubmitPracticePage,
  showCompletePracticeDialog,
  showCompletionPage,
  resetModals,
  beginAnew() {
    update({
      screen: { page: "container", hasHeader: true },
      question: firstQuestion,
      progress: { completed: 0, streakValue: 0, message: "" },
      ending: firstEnding,
    });
  },
  checkPracticeCompletion(pointsAndAwards) {
    const { ending, progress } = player();
    return isGoalReached(ending, progress, pointsAndAwards);
  },
  /** Submits the attempt, unless its learner has gone on past the goal; `forced`, then too. */
  autoCompletePractice(forced) {
    if (forced || !player().ending.practiceAutoCompleted) submitTest();
  },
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
    renderPreviewCompletion();
    return;
  }
  if (run.testType === "quiz") {
    update({ question: { loadingMessage: "", isSending: false, isAnsweredThrough: true } });
  } else {
    showLoader("Submitting Practice");
    submitTest({ success: (submitted) => showCompletionPage(submitted) });
  }
  events.trigger("renderCompletion");
};

export const endingDrawing = {
  completion,
  previewCompletion: renderPreviewCompletion,
} satisfies Partial<PlayerRender>;
