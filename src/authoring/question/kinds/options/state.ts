export type OptionsType = "multiple-choice" | "select-all-that-apply" | "true-false" | "discussion";

/** Learners choose among lettered options; else there are two sides. */
export const isOrdered = (type: OptionsType): boolean =>
  type === "multiple-choice" || type === "select-all-that-apply";

/** All four types that offer texts to choose from. */
export interface OptionsState {
  type: OptionsType;
  /** Every row on the page, also those that are still empty. */
  options: Option[];
  /** Learners get the options in a new order each time. Multiple choice and select all that apply only. */
  isShuffled: boolean;
}

export interface Option {
  /** Names the row while the page is open, wherever it moves. */
  id: number;
  text: string;
  isCorrect: boolean;
  feedback: string;
  /** The encoded id of the concept that a learner who chose it should go back to. */
  remedialConcept: string;
}

export const emptyOption = (id: number): Option => ({
  id,
  text: "",
  isCorrect: false,
  feedback: "",
  remedialConcept: "",
});

/** What a question of the type begins with. */
export function firstOptions(type: OptionsType): OptionsState {
  const texts = { "true-false": ["TRUE", "FALSE"], discussion: ["", ""] }[type as string] ?? ["", "", "", ""];
  const options = texts.map((text, index) => ({ ...emptyOption(index + 1), text, isCorrect: index === 0 }));
  return { type, options, isShuffled: isOrdered(type) };
}
