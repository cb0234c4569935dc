import { parameterReader } from "./page-parameters";
import { isGiven, isTrue, type PracticeAddress, type Reading, readPracticeAddress } from "./practice-address";

/** The kind of run. */
export type TestType = "" | "practice" | "quiz" | "previewQuestion" | "spacedPractice" | "spaced practice";

/** What the player's address says. Some flags are set by any text, "false" included. */
export interface PlayerAddress extends PracticeAddress {
  testType: TestType;
  questionInstanceId: string;
  /** The concept whose memory boost runs. */
  spacedEID: string;
  hideScratchpad: boolean;
  /** The practice widget shows its first question, for which no attempt was started yet. */
  isPracticeWidget: boolean;
  isRestartPractice: boolean;
  /** The text of the parameter that the quiz builder's preview sets. */
  isPreview: string;
  /** The page stands in the frame of a memory boost. */
  isInSpacedFrame: boolean;
  continueLoading: boolean;
  /** The day of the list of reviews, counted from today. */
  dayOffset: string;
}

const player: Reading = {
  isPageView: (_, isEmbed) => !isEmbed,
  isSC: isGiven,
  assignment: ["assignmentId"],
  referrer: (value) => value,
};

/** Reads the player's address. One that names no test is read no further than that. */
export function readPlayerAddress(href: string): PlayerAddress {
  const read = readParameters(href);
  if (read.testId || read.testPerma || read.testViewhashParam) return read;
  return { ...noTest, isInPracticeWidget: read.isInPracticeWidget };
}

function readParameters(href: string): PlayerAddress {
  const read = readPracticeAddress(href, player);
  const parameter = parameterReader(href);
  const has = (name: string) => isGiven(parameter(name));
  const isMemoryBoost = has("spractice");
  const isRestartPractice = has("restartPractice");
  return {
    ...read,
    testType: isMemoryBoost ? "spacedPractice" : ((read.testType || parameter("type")) as TestType),
    spacedEID: isMemoryBoost ? parameter("seid") : "",
    questionId: read.questionId || parameter("questionID"),
    questionInstanceId: parameter("qIID"),
    hideScratchpad: read.isEmbed && has("hideScratchpad"),
    isPracticeWidget: has("fromPracticeWidget") && !isRestartPractice,
    isRestartPractice,
    isPreview: parameter("preview"),
    isInSpacedFrame: has("spaced"),
    continueLoading: isTrue(parameter("continueLoading")),
    dayOffset: parameter("spday"),
  };
}

export const noTest = readParameters("?");
