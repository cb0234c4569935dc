import { usualQuizTime } from "../assessment/attempts/quiz-time";
import { getTest, type StartData, type StartedTest, type TestInfo } from "../assessment/attempts/tests";
import { logAdsEvent } from "../attempt/analytics";
import { isAdaptive } from "../attempt/course";
import { startTest } from "../attempt/opening/start";
import { renderCurrentQuestion } from "../attempt/questions/next";
import { renderQuestionInTest } from "../attempt/questions/showing";
import { renderGuidedPracticeQuestion, renderPreviewQuestion } from "../attempt/questions/single";
import { submitTest } from "../attempt/submission/submission";
import { dropRestart } from "../runtime/address/restart";
import { ae } from "../runtime/ae";
import { LOST_NETWORK } from "../runtime/requests/envelope";
import { events } from "./events";
import { errorDrawing } from "./failures";
import { arrowsAt } from "./navigation/state";
import { resizeWindow } from "./page/frame-height";
import { updateProgressContainerApp } from "./progress/actions";
import { submitResponse } from "./question/answering";
import { drawQuestion } from "./question/showing";
import { policiesText, practicePolicies, quizPolicies } from "./run/policies";
import type { RunState } from "./run/state";
import { showQuestionPage } from "./screen/actions";
import { player, update } from "./store";
import { timer } from "./timer/actions";

/** The form with which a practice is started, or restarted. */
export const getDataForPractice = (): StartData => ({
  policies: policiesText(practicePolicies(player().run, isAdaptive())),
});

/** The widget's first answer waits for its attempt to begin. */
export function isBeginning(): boolean {
  const { run, question } = player();
  return run.isPracticeWidget && question.isFetching;
}

/** Starts the practice. The widget starts it with the first answer, or, for `submit`, to end it at once. */
export function startPractice({ submit = false } = {}): void {
  const { run } = player();
  const { testId, testPerma, isSC, conceptCollectionHandle, collectionHandle } = run;
  startTest({
    testId,
    testPerma,
    testType: "practice",
    isSC,
    conceptCollectionHandle,
    collectionHandle,
    data: {
      ...getDataForPractice(),
      assignIDs: run.assignmentId,
      ...(run.context && { context: run.context }),
      ...(run.isPreview && { preview: true }),
      ...(run.isRestartPractice && { restartActivity: true }),
    },
    success(started) {
      takeStart(started);
      if (run.isRestartPractice) {
        dropRestart();
        ae.views.diagnosticTest?.reset();
      }
      if (!player().run.isPracticeWidget) {
        renderQuestionInTest({ sequence: started.testScore.nextSequence ?? 1 });
        showQuestionPage();
      } else {
        if (submit) submitTest();
        else submitResponse();
        update({ run: { isPracticeWidget: false } });
      }
      updateProgressContainerApp(started.testScore, true);
      setTimeout(() => resizeWindow({ noPadding: true }), 500);
      events.trigger("startTest", started, started.test._id);
    },
  });
}

export function startQuiz(): void {
  const { run } = player();
  startTest({
    testId: run.testId,
    testPerma: run.testPerma,
    testType: "quiz",
    data: { policies: policiesText(quizPolicies(run)), ...(run.isPreview && { preview: true }) },
    success(started) {
      takeStart(started);
      const { noOfQuestions } = player().run;
      timer(player().attempt.timeAvailable || usualQuizTime(noOfQuestions));
      // Where every question has its answer, the last one waits for the learner to submit the quiz.
      renderQuestionInTest({ sequence: Math.min(started.testScore.nextSequence ?? 1, noOfQuestions) });
      showQuestionPage();
      resizeWindow();
      events.trigger("startTest", started, started.test._id);
    },
  });
}

function takeStart({ test }: StartedTest): void {
  const { run, attempt } = player();
  update({
    ending: { isTestComplete: false },
    run: {
      testId: test._id,
      testType: run.testType || ((test.testType?.name ?? "") as RunState["testType"]),
      testTitle: run.testTitle || (test.title ?? ""),
      noOfQuestions: attempt.noQuestions || run.noOfQuestions,
    },
  });
}

/** A guided practice has no attempt to start: the learner walks through its questions. */
export function guidedPractice(): void {
  showQuestionPage();
  const { testId, questionItemsArray } = player().run;
  if (questionItemsArray.length > 0) beginWalk(questionItemsArray);
  // The address named no questions, so the test is asked for with them.
  else {
    getTest({ testId, includeItems: true }).then(
      (info?: Partial<TestInfo>) => beginWalk((info?.test?.items ?? []).map(({ id }) => id)),
      ({ message }: Error) => errorDrawing.error(message, guidedPractice),
    );
  }
}

function beginWalk(questionItemsArray: string[]): void {
  const questionId = player().run.questionId || (questionItemsArray[0] ?? "");
  if (!questionId) {
    errorDrawing.error("", guidedPractice);
    return;
  }
  update({ run: { questionItemsArray, questionId } });
  renderGuidedQuestion();
}

interface GuidedSettings {
  /** Draws the question without the learner's earlier answer. */
  afresh?: boolean;
  /** Runs when the question can't be had; the one on screen then stays. */
  error?(): void;
}

/** Draws the guided practice's question that the run names. */
export function renderGuidedQuestion({ afresh = false, error }: GuidedSettings = {}): void {
  const { testId, questionId, questionItemsArray } = player().run;
  renderGuidedPracticeQuestion({
    testId,
    questionId,
    success(question) {
      if (afresh) question.lastUserInput = undefined;
      update({ navigation: arrowsAt(questionItemsArray.indexOf(questionId), questionItemsArray.length) });
      drawQuestion(question);
      resizeWindow();
    },
    error(refusal) {
      if (player().question.mode !== "") {
        error?.();
        return;
      }
      // Without `error`, there is no question on screen yet that could stay.
      const message = typeof refusal === "string" ? refusal : refusal.message;
      errorDrawing.error(message || LOST_NETWORK, () => {
        showQuestionPage();
        renderGuidedQuestion();
      });
    },
  });
}

/** One question, as its author previews it. */
export function questionPreview(): void {
  showQuestionPage();
  previewQuestion();
}

function previewQuestion(): void {
  const { questionId, questionInstanceId } = player().run;
  renderPreviewQuestion({
    questionId,
    questionInstanceId,
    success(question) {
      drawQuestion(question);
      resizeWindow();
    },
    error: ({ message }) => errorDrawing.error(message),
  });
}

/** Draws the question again for another try. */
export function tryAgain(): void {
  const { run } = player();
  update({ question: { reveal: null } });
  if (run.testType === "previewQuestion") {
    previewQuestion();
    return;
  }
  logAdsEvent({ action: "tryAgain" });
  if (run.isGuidedPractice) renderGuidedQuestion({ afresh: true });
  else renderCurrentQuestion();
}
