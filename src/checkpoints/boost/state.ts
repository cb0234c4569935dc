import type { Difficulty } from "../../assessment/attempts/memory-boost";
import type { SpacedPractice } from "../../assessment/attempts/next-practices";
import type { MemoryBoostOffer } from "../interface";
import type { Mark } from "../quiz/state";

export interface BoostState {
  /** The practice's concept has a memory boost. */
  isAvailable: boolean;
  testId: string;
  /** The concept of the practice; "" where the page shows nothing but the boost. */
  baseEID: string;
  conceptName: string;
  handle: string;
  /** The learner chose to stop practising. */
  submitDone: boolean;

  /** How it was opened, and what follows it. */
  offer: MemoryBoostOffer;
  /** What the learner is told about the last answer. */
  cheer: string;
  /** Explains what the questions are for. */
  hasHelp: boolean;
  difficulty: Difficulty | null;
  /**
   * What the closing card asks: how hard the quiz was, or what to do next. "farewell" is for learners who took no quiz.
   */
  closing: "rating" | "choice" | "farewell";
  /** The page of the practice is on its way. */
  isStopping: boolean;
  /** Why the boost couldn't be opened, in words. */
  trouble: string;
}

/** What each boost begins with. */
export const freshBoost = {
  cheer: "",
  hasHelp: false,
  difficulty: null,
  closing: "rating",
  isStopping: false,
  trouble: "",
} satisfies Partial<BoostState>;

export const firstBoost: BoostState = {
  isAvailable: false,
  testId: "",
  baseEID: "",
  conceptName: "",
  handle: "",
  submitDone: false,
  offer: { userInfo: null },
  ...freshBoost,
};

export const readOffered = ({ _id, title = "", handle = "" }: SpacedPractice): Partial<BoostState> => ({
  isAvailable: true,
  testId: _id,
  conceptName: title.replace(/ Spaced Practice$/, ""),
  handle: handle.replace(/-Spaced-Practice$/, ""),
});

/** The closing card celebrates two right answers of three. */
export const isCelebrated = (marks: Mark[]): boolean => marks.filter((mark) => mark === "right").length >= 2;
