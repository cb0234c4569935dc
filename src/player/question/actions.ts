import type { EvalResponse, QuestionInstance } from "../../assessment/records";
import { submitAndCheckResponse } from "../../attempt/answers";
import { getConceptVideos } from "../../attempt/concept-videos";
import { isAdaptive } from "../../attempt/course";
import { checkIfLastQuestion } from "../../attempt/questions";
import { getHint, getSolution, type ShownAnswer, testData } from "../../attempt/record";
import { isOn } from "../../attempt/recording";
import { bringIntoSight } from "../../platform/scroll";
import { bridge } from "../../questions/bridge";
import { question as kinds } from "../../questions/registry";
import type { BaseQuestion } from "../../questions/renderer";
import { ae, type PlayerRender, type PlayerView } from "../../runtime/ae";
import { lostRequests } from "../../runtime/requests/retry";
import { events } from "../events";
import { cancelHintOffer, offerHintsLater } from "../help/offer";
import { allowsHints } from "../help/state";
import { resetMouseMoves } from "../mouse-moves";
import { closeViewModal } from "../panels/actions";
import { resizeTestpreview, resizeWindow } from "../screen/frame-height";
import { logScreenView } from "../screen-views";
import { player, update } from "../store";
import { needsRoundingCaution, ROUNDING } from "./answer";
import { getQuestionInstanceEIDs } from "./ids";
import { checkKeyQuestionsEnvCond, keyQuestionAnim } from "./key-question";
import { settled } from "./settled";
import { cleared, firstQuestion } from "./state";
import { pauseWhileHidden, type Stopwatch, startStopwatch } from "./time";

let container: HTMLElement;
/** Where the question kinds draw. */
let place: BaseQuestion | undefined;
let watch: Stopwatch | undefined;

/** Says where questions are drawn. The player's page stands already. */
export function prepareQuestionArea(): void {
  container = document.getElementById("questionContainer")!;
  place = kinds.init({
    stemContainer: container.querySelector<HTMLElement>("[data-stem]"),
    responseContainer: container.querySelector<HTMLElement>("[data-response]"),
  });
  pauseWhileHidden(() => [watch]);
}

export const rendererOnScreen = () => kinds.get(player().question.questionResponse?.questionTypeName ?? "");

/** Draws the question that the attempt delivers. One whose kind is loaded stands there when this returns. */
function drawQuestion(instance: QuestionInstance): void {
  instance.questionContainer = container;
  cancelHintOffer();
  closeViewModal();
  const isReady = kinds.get(instance.questionTypeName) !== undefined;
  const drawn = bridge.render.question(instance, place);
  if (isReady) {
    showQuestion(instance);
    return;
  }
  update({ question: firstQuestion });
  drawn.then(
    (isDrawn) => {
      if (isDrawn) showQuestion(instance);
      else if (bridge.getQuestionResponse() === instance) {
        ae.views.tv?.render.questionError("This app can't show questions of this kind yet.");
      }
    },
    () => {
      lostRequests.queue = { param: instance, retryCallback: () => drawQuestion(instance) };
      showRetryButton();
    },
  );
}

function showQuestion(instance: QuestionInstance): void {
  const { run } = player();
  const hints = getHint();
  const waiting = settled(container);
  const isGuided = run.isGuidedPractice;
  update({
    question: {
      ...firstQuestion,
      cheer: player().question.cheer,
      mode: "question",
      questionResponse: instance,
      seqNo: (isGuided && instance.itemSequence) || (instance.sequence ?? null),
      hasCheckButton: kinds.get(instance.questionTypeName)?.answeredBy === "button",
      isLast: checkIfLastQuestion(),
      isSettling: waiting !== null,
    },
    progress: { message: "" },
    help: {
      hintPopup: "",
      hasHints: allowsHints(run) && hints.length > 0,
      hasSolution: false,
      hasVideos: run.testType === "practice" && getConceptVideos().length > 0,
    },
    errors: { questionError: "" },
  });
  waiting?.then(() => {
    if (player().question.questionResponse === instance) update({ question: { isSettling: false } });
  });

  watch = startStopwatch();
  offerHintsLater(hints);
  resetMouseMoves();
  showStart();
  bringFocus();
  resizeTestpreview();
  resizeWindow({ noPadding: true });
  events.trigger("renderQuestion", {
    response: instance,
    questionInstanceID: instance._id,
    EIDs: getQuestionInstanceEIDs(instance.encodedIDs),
    testType: run.testType,
  });
  tellAnalytics();
  // A guided question that comes back with its answer shows how that was.
  if (isGuided && instance.lastUserInput !== undefined && instance.lastUserInput !== null) submitResponse();
}

/** A page that hosts this one does the scrolling: there, at least the question's text comes into sight. */
function showStart(): void {
  if (window === window.parent) window.scrollTo({ top: 0 });
  else place?.stemContainer?.scrollIntoView({ block: "nearest" });
}

/** Whoever goes on by keyboard or by ear is at the question, not below it where "Next" was. */
function bringFocus(): void {
  const focused = document.activeElement;
  const isLeft = focused === document.body || focused?.id === "nextQuestion";
  // A page that hosts this one may have the focus.
  if (isLeft && document.hasFocus()) container.focus({ preventScroll: true });
}

function tellAnalytics(): void {
  if (assessment_configs.isApp()) logScreenView("PracticeTunnel");
  else {
    globalThis.dataLayer ??= [];
    globalThis.dataLayer.push({ event: "practice-question" });
  }
}

/** The learner's answer as it stands. */
export function currentAnswer(): string {
  const questionTypeName = player().question.questionResponse?.questionTypeName;
  return bridge.render.getUserInput({ baseQuestion: place, questionTypeName });
}

/** Hands the answer to the attempt, as it is. */
export function submitResponse(): void {
  const { run, question } = player();
  const { questionResponse } = question;
  if (!questionResponse || question.isSending) return;
  const request = {
    testType: run.testType,
    data: { userInput: currentAnswer(), questionInstanceID: questionResponse._id },
  };
  watch?.stop();
  cancelHintOffer();
  const isEvaluated = run.testType === "practice" && isOn(testData.immediate_evaluation);
  const loadingMessage = isEvaluated ? "evaluating response" : "submitting response";
  update({
    question: { isSending: true, alert: "", loadingMessage: isAdaptive() ? "" : loadingMessage },
    panels: { isOpen: false },
    errors: { isReporting: false },
    help: { hasHints: false, hintPopup: "" },
  });
  submitAndCheckResponse(request);
  events.trigger("submitResponse", { response: request });
  resizeTestpreview();
}

/** Shows how the answer was. */
function feedback(result: ShownAnswer | EvalResponse, showFeedback?: unknown): void {
  const { run, question } = player();
  const type = question.questionResponse?.questionTypeName ?? "";
  const graded = result as EvalResponse;
  const reveal = kinds.get(type)?.render.feedback(graded, isOn(showFeedback), place) ?? null;
  const isPreview = run.testType === "previewQuestion";
  const canTryAgain = isPreview || (run.isGuidedPractice && !result.correct);
  closeViewModal();
  update({
    question: {
      ...cleared,
      mode: "feedback",
      isLast: checkIfLastQuestion(),
      canTryAgain,
      reveal,
      alert: isPreview && needsRoundingCaution(type, graded) ? ROUNDING : "",
      ...(!canTryAgain && { pAndF: (result as ShownAnswer).pointsAndAwards ?? null }),
    },
    help: { hasSolution: run.testType !== "quiz" && Boolean(getSolution()) },
  });
  if (checkKeyQuestionsEnvCond(result)) keyQuestionAnim();
  if (!canTryAgain) events.trigger("renderFeedback", { response: result });
  resizeWindow();
  // An answer near the lower edge has its verdict below "Next".
  bringIntoSight(container.querySelector(".feedback-bubble") ?? container.querySelector(".feedback-row"));
}

function showRetryButton(): void {
  update({ question: { isOffline: true, isSending: false, isFetching: false, loadingMessage: "" } });
}

/** What other parts of the app call here. */
export const questionOperations = {
  getAdaptiveQuestionTimeSpent: () => watch?.seconds() ?? 0,
  showRetryButton,
  checkKeyQuestionsEnvCond,
  isKeyAnimationActive: () => player().question.cheer !== null,
  holdNext() {
    update({ question: { isPaused: true } });
  },
  releaseAnswer() {
    rendererOnScreen()?.release(place);
    update({ question: { isSending: false, isFetching: false, loadingMessage: "" } });
  },
} satisfies Partial<PlayerView>;

export const questionDrawing = {
  question: drawQuestion,
  feedback,
  keyQuestionAnim,
} satisfies Partial<PlayerRender>;

/** The learner tapped this row of the answers. True when the choice is the whole answer. */
export function choose(row: Element): boolean {
  const renderer = rendererOnScreen();
  const isChanged = renderer?.choose(row, place) ?? false;
  if (isChanged) resizeWindow();
  return isChanged && renderer?.answeredBy === "choice";
}
