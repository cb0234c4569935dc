import type { QuizAnswerCall } from "../../assessment/attempts/last-answer";
import type { StartedTest } from "../../assessment/attempts/tests";
import type { QuestionInstance, Submission, TestScore } from "../../assessment/records";
import type { Stopwatch } from "../../platform/stopwatch";
import type { BaseQuestion } from "../../questions/renderer";
import type { Mark, QuizDialog } from "./state";

/** What differs between the two quizzes, the diagnostic and the memory boost. */
export interface Flow {
  dialog: QuizDialog;
  /** The name of the quiz in its answers. */
  practiceType: string;
  /** What an answer tells of the practice that waits. */
  base(): { baseContextEID: string; baseTestScoreID?: string };
  /** The name of the quiz in the events about its answers. */
  inEvents(): Record<string, string>;
  /** Marks the answer; the last one goes to the service at once. */
  submitAnswer(call: QuizAnswerCall): void;
  /** What is said where a number is wanted. */
  numberAlert?: string;

  /** The service has begun the attempt. Gives the number of its questions. */
  started(reply: StartedTest): number;
  /** The first question stands there. */
  ready?(): void;
  marked?(mark: Mark): void;
  /** The service has every answer, and now gets the attempt. */
  ending?(): void;
  /** The attempt is handed in, or kept on the device until it can be. */
  ended?(): void;
  /** The service refuses to start the quiz. */
  refused(): void;
}

/** The quiz's record of its attempt, which goes along with each answer. */
export interface QuizRecord {
  practiceType: string;
  testScoreObj: TestScore;
  /** The question on screen. */
  nextQuestionResponse?: QuestionInstance;
  /** The fields from here on describe the last answer. */
  sequence?: number;
  testScoreID?: string;
  questionInstanceID?: string;
  questionID?: string;
  evalData?: string;
  submission?: Submission;
}

/** What the running quiz needs to know besides what its view shows. */
export interface Course {
  flow: Flow;
  testId: string;
  record: QuizRecord;
  /** The answer that goes to the service with the request for the next question. */
  evalResult: object | null;
  /** The question that has been fetched, and waits for "Next". */
  next?: QuestionInstance;
  /** Where the question on screen is drawn. */
  host?: BaseQuestion;
  watch?: Stopwatch;
  /** The service has all answers. */
  isAnswered?: boolean;
  /** Repeats what failed. */
  retry?(): void;
}

let course: Course | undefined;

/** Undefined when no quiz runs. */
export const running = (): Course | undefined => course;

export function setRunning(next: Course | undefined): void {
  course?.watch?.stop();
  course = next;
}
