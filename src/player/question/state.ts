import type { PointsAndAwards, QuestionInstance } from "../../assessment/records";

/** "question" while it can be answered, "feedback" while its result shows; "" before the first question. */
type QuestionMode = "" | "question" | "feedback";

interface Cheer {
  /** 1, 2 or 3: which picture it has. */
  variant: number;
  move: "" | "bounceInDown" | "bounceOutUp";
  /** It has arrived. */
  isShown: boolean;
}

export interface QuestionState {
  mode: QuestionMode;
  /** The question on screen, as the service sent it. */
  questionResponse: QuestionInstance | null;
  seqNo: number | null;
  /** The learner sends the answer with "Check It"; else the choice itself sends it. */
  hasCheckButton: boolean;
  /** The question's formulas and pictures are loading; until then it is hidden. */
  isSettling: boolean;
  /** The question ignores taps for a moment, since a finger was down when it came. */
  holdsTaps: boolean;
  /** What is being loaded, in words. */
  loadingMessage: string;
  /** A message about the answer, shown below it. */
  alert: string;
  /** An answer is on its way: no control takes another. */
  isSending: boolean;
  /** The next question is on its way. */
  isFetching: boolean;
  /** A request failed for want of network, and the learner can repeat it. */
  isOffline: boolean;
  /** The service wants the learner to pause: there is no next question. */
  isPaused: boolean;
  /** The result allows another try. */
  canTryAgain: boolean;
  /** Every other question has its answer. */
  isLast: boolean;
  /** Every question of a quiz has its answer: only submitting it is left. */
  isAnsweredThrough: boolean;
  /** Shows the correct answer that the learner missed; null where it may not be asked for. */
  reveal: (() => void) | null;
  /** The learner's progress, as the last result told it. */
  pAndF: PointsAndAwards | null;
  /** The cheer for a key question, flying in or out. */
  cheer: Cheer | null;
}

export const firstQuestion: QuestionState = {
  mode: "",
  questionResponse: null,
  seqNo: null,
  hasCheckButton: false,
  isSettling: false,
  holdsTaps: false,
  loadingMessage: "",
  alert: "",
  isSending: false,
  isFetching: false,
  isOffline: false,
  isPaused: false,
  canTryAgain: false,
  isLast: false,
  isAnsweredThrough: false,
  reveal: null,
  pAndF: null,
  cheer: null,
};

/** Nobody answers or turns while an answer is on its way, or once every question of a quiz has one. */
export const isOpen = ({ isSending, isOffline, isAnsweredThrough }: QuestionState): boolean =>
  !isSending && !isOffline && !isAnsweredThrough;

/** The run, as far as it decides which controls a question has. */
export interface RunKind {
  isAdaptive: boolean;
  isGuidedPractice: boolean;
  mobileView: boolean;
  /** In a guided practice: there is a question after this one. */
  hasNext: boolean;
}

/** The controls below the question, by the ids of their elements: those that are shown. */
export function shownControls(question: QuestionState, run: RunKind): Record<string, boolean> {
  const { mode, isOffline, isFetching, isPaused, canTryAgain, isLast } = question;
  const asks = mode === "question" && !isOffline && !question.isAnsweredThrough;
  const tells = mode === "feedback" && !isOffline;
  const waits = run.isAdaptive && isFetching;
  const submits = isLast && !canTryAgain && !run.isAdaptive && !run.isGuidedPractice;
  const goesOn = !submits && !canTryAgain && !isPaused && (!run.isGuidedPractice || run.hasNext);
  return {
    submitResponse: asks && question.hasCheckButton,
    skipQuestion: asks && !isLast && !run.mobileView && !run.isAdaptive && !run.isGuidedPractice,
    nextQuestion: tells && goesOn && !waits,
    // While the service wants a pause, the spinner fills the time until that begins.
    nextQuestionSpinner: (waits || (tells && isPaused)) && !isOffline,
    submitQuiz: (tells && submits) || question.isAnsweredThrough,
    tryAgain: tells && canTryAgain,
    showAnswer: tells && question.reveal !== null,
    retrySubmit: isOffline,
  };
}
