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
  /** How often the question on screen has been tried. */
  attemptNum: number;
  /** The question on screen has got its answer. */
  answerTaken: boolean;
  userSignedIn: boolean;
  /** A submission has begun since the last question was asked for. */
  submittingTest: boolean;
  /** The last answer was wrong, so its encouragement has to go when the next question comes. */
  showHint: boolean;
  /** The clock is read again when the first question shows, since a quiz's clock starts only then. */
  clockStarts: boolean;
  /** Lets the encouragement for the last answer show, or forbids it. */
  releaseEncouragement(verdict?: { dontShowMsg: true }): void;
  asmtProperties: AssessmentProperties[];
  answerSynonyms: AnswerSynonyms[];

  isInPracticeWidget: boolean;
  /** The practice widget shows the question that came with its test. */
  firstQuestion: boolean;
  widgetSequence1: number;
  /** The answer to this question may only be sent once the next question is there. */
  isWidgetLastQuestion: boolean;
  /** Sends the answer that waits for the next question. */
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

/** What the analytics call it. */
export const kindOfPractice = () => (course.isInPracticeWidget ? "practice_widget" : "practice");
