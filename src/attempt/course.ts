import type { AssessmentProperties } from "../assessment/properties";
import type { AnswerSynonyms } from "../assessment/records";
import { isInPracticeWidgetView } from "../runtime/address/addresses";
import type { Answered } from "./questions/navigation";
import { view } from "./view";

/** What the attempt keeps to itself, beside the record that it shows to others. */
interface Course {
  answered: Answered;
  /** A quiz has been answered to its end. */
  attemptCompleted: boolean;
  /** Tries of the question on screen. */
  attemptNum: number;
  /** The question on screen has got its answer. */
  answerTaken: boolean;
  userSignedIn: boolean;
  /** A submission has begun since the last question was asked for. */
  submittingTest: boolean;
  /** The last answer was wrong: the next question takes its encouragement away. */
  showHint: boolean;
  /** The clock is read anew with the first question: that of a quiz has only begun to run then. */
  clockStarts: boolean;
  /** Lets the encouragement for the last answer show, or forbids it. */
  releaseEncouragement(verdict?: { dontShowMsg: true }): void;
  asmtProperties: AssessmentProperties[];
  answerSynonyms: AnswerSynonyms[];

  isInPracticeWidget: boolean;
  /** The practice widget shows the question that came with its test. */
  firstQuestion: boolean;
  widgetSequence1: number;
  /** The next question must be there before the answer to this one goes. */
  isWidgetLastQuestion: boolean;
  /** Sends the answer that waits for that. */
  sendWaitingAnswer?(): void;
}

export const course: Course = {
  answered: [],
  attemptCompleted: false,
  attemptNum: 1,
  answerTaken: false,
  userSignedIn: false,
  submittingTest: false,
  showHint: false,
  clockStarts: false,
  releaseEncouragement() {},
  asmtProperties: [],
  answerSynonyms: [],
  isInPracticeWidget: isInPracticeWidgetView(),
  firstQuestion: false,
  widgetSequence1: 0,
  isWidgetLastQuestion: false,
};

export const isAdaptive = (): boolean => assessment_configs.isAdaptive();

export const isPhoneLayout = (): boolean => view().isMobileView() && !view().isTabletView();
