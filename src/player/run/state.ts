import { isMakersOwn } from "../../assessment/owner";
import type { Policy, Test } from "../../assessment/records";
import { policyValue } from "../../attempt/policies";
import { noTest, type PlayerAddress, type TestType } from "../../runtime/address/player-address";
import { shortTitle } from "../../runtime/page-name";

export interface RunState extends PlayerAddress {
  /** The test belongs to the maker's editors. */
  isZEMBRACreated: boolean;
  /** The questions of the test. One run may ask fewer: `noOfQuestions`. */
  questionsInTest: number;
  noOfQuestions: number;
  /** The test's concepts, joined by commas. */
  contextEIDs: string;
  /** The same text as the only item of a list, which names the concept in screen views. */
  eids: string[];
  /** Seconds; 0 without a limit. */
  timeAvailable: number;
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
  /** The learner has come back from the prerequisite diagnostic. */
  isResumed: boolean;
}

export const firstRun: RunState = {
  ...noTest,
  isZEMBRACreated: false,
  questionsInTest: 0,
  noOfQuestions: 0,
  contextEIDs: "",
  eids: [],
  timeAvailable: 0,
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
  isResumed: false,
};

/** The kind of run, as analytics and the question kinds know it. */
export function testTypeOf(run: RunState): string {
  if (run.isGuidedPractice) return "guided practice";
  if (run.isInteractive) return "interactive practice";
  if (run.isSpacedPractice) return "spaced practice";
  return run.testType || "practice";
}

/** What the run knows once the test's record is there. */
export function takeTest(run: RunState, test: Test): RunState {
  const policies = test.policies ?? [];
  const known = { ...run, policyMap: new Map(policies.map(({ name, value }) => [name, value])) };
  const kind = test.testType?.name ?? "";
  const isZEMBRACreated = isMakersOwn(test);
  const timeAvailable = timeLimit(known.policyMap, policies);
  const contextEIDs = test.encodedIDs?.join(",") ?? run.contextEIDs;
  return {
    ...known,
    isZEMBRACreated,
    questionsInTest: test.questionsCount ?? 0,
    noOfQuestions: test.questionsCount ?? 0,
    contextEIDs,
    eids: [contextEIDs],
    timeAvailable,
    testTitle: (kind === "practice" && test.conceptCollection?.title) || (test.title ?? ""),
    testId: test._id,
    testType: isZEMBRACreated ? kindOfRun(run.testType, kind) : timeAvailable === 0 ? "practice" : "quiz",
    isTestQuiz: kind === "quiz",
    isInteractive: kind === "interactive practice",
    isGuidedPractice: kind === "guided practice",
    isSpacedPractice: kind === "spaced practice",
    questionItemsArray: kind === "guided practice" ? (test.items ?? []).map(({ id }) => id) : [],
  };
}

/** The kind of run: as the address says, or else the test itself. */
function kindOfRun(inAddress: string, ofTest: string): TestType {
  const runs: TestType[] = ["practice", "quiz", "spaced practice"];
  return runs.find((run) => run === inAddress) ?? runs.find((run) => run === ofTest) ?? "practice";
}

/** Seconds. */
function timeLimit(policyMap: RunState["policyMap"], policies: Policy[]): number {
  const value = policyMap.get("timelimit") || policyValue(policies, "timelimit");
  return Number.parseInt(String(value), 10) || 0;
}

/** The value of a policy: the test's, or else that in the given list; "" where neither has it. */
export function getPolicyValue(
  { policyMap }: RunState,
  policies: Policy[] | undefined,
  name: string,
): unknown {
  if (policyMap.has(name)) return policyMap.get(name);
  return policyValue(policies, name) ?? "";
}

/** Adaptive practice is for the maker's own practices. */
export function allowsAdaptive(run: RunState): boolean {
  if (run.isSpacedPractice || run.isInteractive || run.isGuidedPractice) return false;
  return run.isZEMBRACreated && run.testType !== "quiz" && run.testType !== "previewQuestion";
}

/** The title in the header, which leaves out "Practice". */
export function shownTitle({ testTitle, isZEMBRACreated, isGuidedPractice }: RunState): string {
  if (!isZEMBRACreated) return testTitle;
  const title = shortTitle(testTitle);
  return (isGuidedPractice ? title.replace(" Guided", "") : title).trim();
}

/** Whether the run has a goal or an end, so that there is progress to show. */
export const hasCourse = ({ isGuidedPractice, testType }: RunState): boolean =>
  !isGuidedPractice && testType !== "previewQuestion";
