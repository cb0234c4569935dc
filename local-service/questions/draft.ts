import type { Dice } from "./dice.ts";

/**
 * Questions as their authors write them. All texts are HTML; $…$ in them holds a formula in TeX. A hint or an
 * answer's comment speaks to the learner.
 */
export type Draft = { hints: string[]; solution: string } & (
  | { type: "multiple-choice"; stem: string; right: Option; wrong: Option[] }
  | { type: "true-false"; stem: string; isTrue: boolean; right: string; wrong: string }
  | { type: "select-all-that-apply"; stem: string; right: Option[]; wrong: Option[] }
  /** Every opinion counts as right. Its comment replies to it. */
  | { type: "discussion"; stem: string; opinions: Option[] }
  | {
      type: "short-answer";
      stem: string;
      /** All that count as right; the first is the one to show. */
      accepts: string[];
      right: string;
      wrong: string;
      /** Typical wrong answers, with a comment on how they come about. */
      mistakes?: Option[];
      /** Singular and plural are not the same here. */
      strict?: true;
    }
  /** [[…]] in the stem is a blank with its answer; "|" parts several accepted ones. */
  | { type: "fill-in-the-blanks"; stem: string; comments: { right: string; wrong: string }[] }
  /** [[…]] in the stem are the words to find, each followed by a space or the end of the text. */
  | { type: "highlight-the-words"; stem: string; comments: { found: string; missed: string }[] }
  | { type: "drag-and-drop"; stem: string; groups: Group[] }
  /** Worked digit by digit, the way it is done on paper. */
  | { type: "arithmetic-interactive"; first: string; operator: Operator; second: string }
);

/** The text of an option, and the comment on choosing it; "" for none. */
export type Option = [text: string, comment: string];

interface Group {
  name: string;
  items: string[];
  right: string;
  wrong: string;
}

type Operator = "add" | "subtract" | "multiply" | "divide";

export type Level = "easy" | "medium" | "hard";

/** The questions of one concept. A function writes its question anew, with other numbers, at every call. */
export type Questions = Record<Level, (Draft | ((dice: Dice) => Draft))[]>;
