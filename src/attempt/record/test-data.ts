import type { ConceptVideo } from "../../assessment/attempts/question-instances";
import type { Member } from "../../assessment/member";
import type {
  AnswerResult,
  EvalResponse,
  PointsAndAwards,
  Policy,
  QuestionInstance,
  QuestionTypeName,
  Submission,
  TestScore,
} from "../../assessment/records";

export interface Hint {
  hint: string;
  viewed: boolean;
  reviewed: boolean;
  /** When it was first viewed, in milliseconds. */
  viewedTime?: number;
}

/** An answer as the player hands it over. */
export interface GivenAnswer {
  /** The player's kind of test, such as "practice" or "quiz". */
  testType: string;
  data: {
    /** JSON text of a list. */
    userInput: string;
    questionInstanceID?: string;
  };
}

/** An answer that waits to travel with the request for the next question. */
export interface EvalResult {
  correct?: boolean;
  sequence?: number;
  timeSpent?: number;
  userInput?: string;
  userAnswer?: unknown;
  correctAnswer?: unknown;
  questionInstanceID?: string;
  feedback?: EvalResponse["feedback"];
  submitAnswerWhileRender?: boolean;
}

/** Ends when the encouragement for an answer may be shown, or with `dontShowMsg` when it must not. */
export type Encouragement = Promise<{ dontShowMsg: true } | undefined>;

/** The result of an answer as the player gets it. */
export interface ShownAnswer extends AnswerResult {
  sequence?: number;
  practiceType?: string;
  hints?: Hint[];
  /** How hard the question was. */
  level?: string;
  /** In adaptive practice only. */
  showEncourageMsg?: Encouragement;
}

/** The live record of the page's attempt. Readers hold on to it and see every change. */
export interface TestData {
  testID: string;
  testScoreID: string;
  /** The attempt as the service sent it at the start. Every answer changes it in place. */
  testScoreObj: TestScore | null;
  testType: string;
  modalityType?: string;
  /** The test's concepts, joined by commas. */
  encodedIDs: string;
  /** The same concepts, as the player's page names them. */
  contextEID: string;
  artifactID: string | number;
  userSignedIn?: boolean;
  /** From 1. While a question is held for Next, it already names that one. */
  sequence: number;
  noQuestions: number;
  /** The player's clock when the question began: the time of day, or what a quiz had left; both in seconds. */
  lastTime: number;
  /** Seconds; 0 without a limit. */
  timeAvailable: number;
  immediate_evaluation?: unknown;
  enable_feedback?: unknown;
  activityID: string | null;
  pointsAndAwards?: PointsAndAwards;
  wrongQTimeSpent: number | string;

  /** The next nine describe the question on screen. */
  questionInstanceId: string;
  questionID: string | undefined;
  questionTypeName: QuestionTypeName | "";
  difficultyLevel: string;
  hints: Hint[];
  /** Empty when the question has none. */
  solution: { content?: string; viewed?: boolean; marked?: boolean };
  policies?: Policy[];
  evalData: string | null;
  submission: Submission;

  evalResult: EvalResult | null;
  /** The question fetched last, on screen or held for Next. */
  nextQuestionResponse?: QuestionInstance;
  keyQuestion?: boolean;
  isPreview: boolean;
  referrer: string;
  userInfo: Member | null;
  practiceSubmitted?: boolean;
  /** The score of the submitted attempt, in percent. */
  testScore: number;
  videos: ConceptVideo[];
  videoHelper: { videoIdArray: string[]; eidArray: string[]; currentEids: string[] };
  ATTEMPT_STATUS_CODES: typeof ATTEMPT_STATUS_CODES;
}

/** The `status` of an attempt's progress. */
export const ATTEMPT_STATUS_CODES = { IN_PROGRESS: 0, COMPLETED: 1, PAUSED: 2, STOPPED: 3 } as const;

const record: TestData = {
  testID: "",
  testScoreID: "",
  testScoreObj: null,
  testType: "",
  encodedIDs: "",
  contextEID: "",
  artifactID: "",
  sequence: 1,
  noQuestions: 0,
  lastTime: 0,
  timeAvailable: 0,
  activityID: null,
  wrongQTimeSpent: "",
  questionInstanceId: "",
  questionID: "",
  questionTypeName: "",
  difficultyLevel: "",
  hints: [],
  solution: {},
  policies: [],
  evalData: null,
  submission: {},
  evalResult: null,
  isPreview: false,
  referrer: "",
  userInfo: null,
  testScore: 0,
  videos: [],
  videoHelper: { videoIdArray: [], eidArray: [], currentEids: [] },
  ATTEMPT_STATUS_CODES,
};

/**
 * The record as everybody reads it. Only the functions in this folder write it; each says what has happened to the
 * attempt.
 */
export const testData: Readonly<TestData> = record;

export function write(change: Partial<TestData>): void {
  Object.assign(record, change);
}
