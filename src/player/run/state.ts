import { noTest, type PlayerAddress } from "./address";

export interface RunState extends PlayerAddress {
  /** The test belongs to the maker's editors. */
  isZEMBRACreated: boolean;
  noOfQuestions: number;
  /** The test's concepts, joined by commas. */
  contextEIDs: string;
  /** The same text, as the one item of a list: it names the concept in screen views. */
  eids: string[];
  /** Seconds; 0 without a limit. */
  timeAvailable: number;
  /** The test lets the learner open hints. */
  show_hints: unknown;
  testTitle: string;
  policyMap: ReadonlyMap<string, unknown>;
  isTestQuiz: boolean;
  isInteractive: boolean;
  isGuidedPractice: boolean;
  isSpacedPractice: boolean;
  /** The questions of a guided practice, in their order. */
  questionItemsArray: string[];
  /** A quiz has started. */
  quizmode: boolean;
  userSignedIn: boolean;
  isStudent: boolean;
}

export const firstRun: RunState = {
  ...noTest,
  isZEMBRACreated: false,
  noOfQuestions: 0,
  contextEIDs: "",
  eids: [],
  timeAvailable: 0,
  show_hints: false,
  testTitle: "",
  policyMap: new Map(),
  isTestQuiz: false,
  isInteractive: false,
  isGuidedPractice: false,
  isSpacedPractice: false,
  questionItemsArray: [],
  quizmode: false,
  userSignedIn: true,
  isStudent: false,
};

/** The kind of run, as analytics and the question kinds know it. */
export function testTypeOf(run: RunState): string {
  if (run.isGuidedPractice) return "guided practice";
  if (run.isInteractive) return "interactive practice";
  if (run.isSpacedPractice) return "spaced practice";
  return run.testType || "practice";
}
