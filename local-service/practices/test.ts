import type { QuestionSet } from "../../src/assessment/authored/index.ts";
import type { Policy } from "../../src/assessment/records.ts";
import type { Question } from "../questions/bank.ts";

/** Login of the maker, whose tests are the common ones. */
export const maker = "zembraeditor";

export type TestType = "practice" | "quiz" | "guided practice" | "spaced practice" | "diagnostic practice";

/** Anything with questions to take, as the assessment service names it. */
export interface Test {
  id: string;
  type: TestType;
  handle: string;
  title: string;
  /** The owner's login. */
  owner: string;
  /** The concepts that it is about; the first is the one that it belongs to. */
  encodedIDs: string[];
  questions: Question[];
  policies: Policy[];
  /** An attempt draws this many questions of each concept; without it, it has them all in their order. */
  drawn?: number;
  /** Guests are asked to sign up first. */
  isForMembers?: boolean;
  /** What a member's quiz was put together from. */
  sets?: QuestionSet[];
  description?: string;
  /** Missing for tests that the service starts with. */
  created?: Date;
  /** When its owner last stored it. */
  updated?: Date;
  likes?: number;
  /** Its questions are worked out step by step. */
  isInteractive?: boolean;
}
