// The records of the assessment service, as it sends them. A field is optional where a reply may lack it.

export type QuestionTypeName =
  | "multiple-choice"
  | "true-false"
  | "select-all-that-apply"
  | "short-answer"
  | "fill-in-the-blanks"
  | "highlight-the-words"
  | "drag-and-drop"
  | "discussion"
  | "geometry-interactive"
  | "arithmetic-interactive";

export interface Policy {
  name: string;
  value: unknown;
}

/** Progress of an attempt towards its goal. */
export interface PointsAndAwards {
  activityID?: string;
  testScoreID?: string;
  correctAnswers?: number;
  goal?: number;
  answersToComplete?: number;
  points?: number;
  /** 0 in progress, 1 completed, 2 paused, 3 stopped. */
  status?: number;
  encodedIDs?: string[];
}

/** Texts that mean the same. */
export interface AnswerSynonyms {
  synonyms?: (string | number)[];
}

/** A test, a practice or a quiz. */
export interface Test {
  _id: string;
  title?: string;
  handle?: string;
  /** The handle in lower case. */
  handlelc?: string;
  testType?: { name: string };
  owner?: { login: string };
  encodedIDs?: string[];
  questionsCount?: number;
  policies?: Policy[];
  artifactID?: string | number;
  /** The requester is signed in; only on request. */
  userLogin?: boolean;
  /** The ids of the member's attempts with an answer in them. */
  attempts?: string[];
  /** How many right answers complete it. */
  goal?: number;
  /** Seconds that a wrong answer usually takes: paces the hints. */
  wrongQTimeSpent?: number | string;
  items?: { id: string }[];
  /** The practice widget's first question. */
  nextItem?: QuestionInstance;
  availableQuestionsCount?: number;
  pointsAndAwards?: PointsAndAwards;
  /** This and the next three are there when the practice was asked for, or follows, as part of a collection. */
  conceptCollection?: { title?: string };
  collectionHandle?: string;
  collectionCreatorID?: string | number;
  conceptCollectionHandle?: string;
  /** A guest may practise it; only on request. */
  freeAttempts?: boolean;
  /** The member's attempts so far, without a quiz that `goesOn`. */
  attemptsCount?: number;
  /** The member has begun this quiz, and the next start goes on with it. */
  goesOn?: boolean;
  /** Seconds that it usually takes. */
  eta?: number;
  nextPractice?: Test;
  /** The concept, where this is the next practice of another test. */
  encodedID?: string;
  conceptNode?: { name?: string; encodedID?: string; branch?: { handle: string } };
}

export interface ResponseObject {
  displayText: string;
  /** What an answer reports for the option. */
  optionKey?: string;
  /** A label before the option, such as "A". */
  orderText?: string;
  ansSeq?: number;
  category?: string;
}

/** A rendered question; its correct answers travel only in `evalData`. */
export interface QuestionInstance {
  _id: string;
  questionID: string;
  questionTypeName: QuestionTypeName;
  stem: { displayText: string };
  responseObjects?: ResponseObject[];
  categories?: string[];
  /** Drop places of each category. */
  dropCount?: Record<string, number>;
  isAnswerNumeric?: boolean[];
  tags?: { level?: string };
  hints?: string[];
  /** Enciphered when it arrives, and deciphered by the client that received it. */
  solution?: string;
  /** Always enciphered; see `EvalData`. */
  evalData?: string;
  policies?: Policy[];
  pointsAndAwards?: PointsAndAwards;
  irtData?: { theta?: number };
  keyQuestion?: boolean;
  availableQuestionsCount?: number;
  encodedIDs?: string[];
  lastUserInput?: string | unknown[];
  correct?: boolean;
  evalAnswers?: boolean[];
  feedback?: unknown[];
  /** The next three fields are set only in guided practice. */
  sequence?: number;
  testScoreID?: string;
  itemSequence?: number;
  attemptNum?: number;
  /** Set by the host: where to draw the question. */
  questionContainer?: HTMLElement;
}

/** An option as its author wrote it. */
export interface AuthoredOption {
  displayText?: string;
  /** "T" marks a correct option. */
  isCorrect?: string;
  feedback?: string;
  feedbackWrong?: string;
  /** Which answer place of the stem it belongs to, counted from 1. */
  ansSeq?: number;
  category?: string;
  /** Its place among the options, or among the items to drag, counted from 1. */
  displayOrder?: number;
  /** Other answers that count as well. */
  variations?: string[];
  /** How many words a learner may highlight too many on each side. */
  wordsTolerance?: number;
  /** The id of the concept to learn first for whoever chose it. */
  remedialConcept?: string;
}

/** What `evalData` of a question instance holds once deciphered. */
export interface EvalData {
  /** The correct answer for display. */
  answer?: unknown;
  instance: {
    answer: unknown;
    responseObjects?: AuthoredOption[];
    questionVariableVaules?: { name: string; value: string | number }[];
  };
  questionTypeName: QuestionTypeName;
  policies?: Policy[];
  allowVariants?: boolean;
}

export interface CategoryFeedback {
  category: string;
  feedback: string;
  isCorrect: boolean;
}

/** The verdict on one answer, by the device or by the service. */
export interface EvalResponse {
  correct: boolean;
  userAnswer: unknown;
  evalAnswers: boolean[];
  correctAnswer?: unknown;
  correctAnswerFormatted?: unknown;
  /** For each part of the answer; null or "" where the author has written nothing. */
  feedback?: (string | CategoryFeedback | null)[];
  correctFeedback?: { option: string; feedback: string; category?: string }[];
  uncheckedAnsFeedbacks?: string[];
}

/** What became of one answer of an attempt, as the device recorded it or the service replied. */
export interface AnswerResult extends Partial<EvalResponse> {
  points?: number;
  pointsAndAwards?: PointsAndAwards;
  streak?: number;
  topStreak?: number;
  /** Whether the answer was right; told even when the verdict itself is held back. */
  submitStatus?: boolean;
  /** The next question's request carries the answer to the service. */
  submitAnswerWhileRender?: boolean;
}

/** One answered, or still open, place of an attempt. */
export interface Submission {
  sequence?: number;
  questionInstanceID?: string;
  questionID?: string;
  /** The question as the service stored it; the app draws it without a request. */
  object?: QuestionInstance;
  answered?: boolean;
  correct?: boolean;
  correctAnswer?: unknown;
  userAnswer?: unknown;
  evalAnswers?: boolean[];
  userInput?: string;
  feedback?: EvalResponse["feedback"];
  timeSpent?: number;
  level?: string;
  keyQuestion?: boolean;
  pointsAndAwards?: PointsAndAwards;
  submitAnswerWhileRender?: boolean;
  /** With an attempt in detail: the question, for the review of the answers. */
  questionInstance?: QuestionInstance;
}

/** One attempt at a test. */
export interface TestScore {
  _id: string;
  attemptNum?: number;
  attemptType?: string;
  score?: number;
  questionsCount?: number;
  nextSequence?: number;
  policies?: Policy[];
  streak?: number;
  topStreak?: number;
  /** The next two cover all attempts on the way to the goal. */
  activityTopStreak?: number;
  activityDuration?: number;
  submissions?: Submission[];
  pointsAndAwards?: PointsAndAwards;
  nextPractice?: Test;
  statistics?: AttemptStatistics;
  /** The skill level after it, from -4 to 4. */
  theta?: number;
  /** Seconds. */
  duration?: number;
  created?: string;
  updated?: string;
  /** The learner has handed it in, on whichever device. */
  submitted?: boolean;
  test?: Test;
  testID?: string;
  encodedIDs?: string[];
  /** The collection in which the attempt was made. */
  collectionHandle?: string;
  collectionCreatorID?: string | number;
  availableQuestionsCount?: number;
  /** The classes of learning platforms that have its score. */
  lmsReports?: { groupIDs: (string | number)[] }[];
  /** How many questions were left without an answer. */
  skipped?: number;
  /** The member whose attempt it is. */
  studentID?: string | number;
  student?: { id: string | number; firstName: string; lastName?: string };
}

/** What an attempt achieved, compared with the earlier ones. */
export interface AttemptStatistics {
  highestStreak?: boolean;
  highestScore?: boolean;
  /** How many more questions of a level were answered right. */
  increasedQuestionLevels?: Record<string, number>;
}

/** When the memory boost of a practice is due. */
export interface SpacedSchedule {
  nextTime?: string;
  /** The reviews so far, each with its number of right answers. */
  answerHistory?: { q: number; time: string }[];
}

/** A learning resource that the content service recommends. */
export interface RecommendedResource {
  id?: string | number;
  handle: string;
  title?: string;
  type: { name: string };
  domain?: { name?: string; handle?: string; encodedID?: string; branchInfo?: { handle?: string } };
  collections?: { collectionHandle?: string; conceptCollectionAbsoluteHandle?: string }[];
}
