import type { EvalResponse } from "../assessment/records";
import { followDialogs } from "../attempt/widget/in-frame";
import { arrangeDialogs } from "../components/dialog";
import { draw } from "../platform/markup";
import { ae } from "../runtime/ae";
import { boost, checkSpacedPracticeAvailability, memoryBoost } from "./boost/actions";
import { diagnostic, pause, reset } from "./diagnostic/actions";
import { checkDiagnosticTestAvailability } from "./diagnostic/known";
import type { QuizAnswer } from "./interface";
import {
  askQuestion,
  beginQuiz,
  offerLostAgain,
  retry,
  showNext,
  submitQuiz,
  timeSpent,
} from "./quiz/actions";
import { markOf, renderFeedback, submitResponse } from "./quiz/answering";
import type { Flow } from "./quiz/course";
import { isLast } from "./quiz/state";
import { noteOpened } from "./recommended/actions";
import type { DialogId } from "./state";
import { closeDialog, openDialog, start, state } from "./store";
import { dialogs } from "./view";

/** The names that both quizzes publish. */
const quizOperations = (flow: Flow) => ({
  render: () => openDialog(flow.dialog),
  revealModal: (dialog: { id: string } = { id: flow.dialog }) => openDialog(dialog.id as DialogId),
  closeModal: closeDialog,
  /** The number of the question to come; null after the last. */
  getNextQuestionSequece: () => (isLast(state().quiz) ? null : state().quiz.shown + 1),
  getNextQuestionResponse: () => askQuestion(state().quiz.shown + 1),
  renderNextQuestionInModal: showNext,
  /** Does nothing: "Next" appears by itself with the question. */
  afterNextQuestionResponceSuccess() {},
  getQuestionTimeSpent: timeSpent,
  renderFeedback: (verdict: EvalResponse) => renderFeedback(verdict, markOf(verdict)),
  showRetryButton: offerLostAgain,
  retryAnswerSubmit: retry,
  submitTest: submitQuiz,
});

const diagnosticTest = {
  ...quizOperations(diagnostic),
  get isStudent() {
    return state().diagnostic.isStudent;
  },
  get noOfPrereqs() {
    return state().diagnostic.noOfPrereqs;
  },
  /** The learner has taken it on this page. */
  get attemptedNow() {
    return state().diagnostic.attemptedNow;
  },
  checkDiagnosticTestAvailability,
  initTest: pause,
  startDiagnosticTest: ({ testId }: { testId: string }) => beginQuiz(diagnostic, testId),
  reset,
  /** A recommended resource was opened; `elem` is its tile. */
  recommendationDoneCallback({ elem }: { elem: HTMLElement }) {
    const named = (name: string) => elem.getAttribute(name) ?? "";
    noteOpened(named("data-artifact"), named("data-conceptId"));
  },
  reloadRecommendationModal: () => openDialog("diagnosticRecommendation"),
};

const spacedPractice = {
  ...quizOperations(memoryBoost),
  get isAvailable() {
    return state().boost.isAvailable;
  },
  get submitDone() {
    return state().boost.submitDone;
  },
  get conceptName() {
    return state().boost.conceptName;
  },
  get handle() {
    return state().boost.handle;
  },
  checkSpacedPracticeAvailability,
  initTest: boost,
  startSpacedTest: ({ testId }: { testId: string }) => beginQuiz(memoryBoost, testId),
};

const controller = (flow: Flow) => ({
  submitResponse: (answer: QuizAnswer) => submitResponse(flow, answer),
});

let isThere = false;

/** Puts the short quizzes over the page, once. */
export function publishCheckpoints() {
  if (isThere) return { diagnosticTest, spacedPractice };
  isThere = true;
  const place = document.body.appendChild(document.createElement("div"));
  start((state) => {
    draw(dialogs(state), place);
    place.classList.toggle("fades", state.isLeaving);
    arrangeDialogs(place);
    // With this class, the player's own keys do nothing.
    document.body.classList.toggle("modal-open", state.open !== null);
  });
  followDialogs(place);
  Object.assign(ae.views, { diagnosticTest, spacedPractice });
  Object.assign(ae.controllers, { dt: controller(diagnostic), sp: controller(memoryBoost) });
  return { diagnosticTest, spacedPractice };
}

type Diagnostic = typeof diagnosticTest;
type MemoryBoost = typeof spacedPractice;
type Controller = ReturnType<typeof controller>;
declare module "../runtime/ae" {
  interface Views {
    /** Asked when the service pauses an adaptive practice: it leads to what the concept builds on, and back. */
    diagnosticTest?: Diagnostic;
    /** Three questions at the goal of a practice, or when its review is due. */
    spacedPractice?: MemoryBoost;
  }
  interface Controllers {
    /** They take the answers: `dt` of the diagnostic, `sp` of the memory boost. */
    dt?: Controller;
    sp?: Controller;
  }
}
