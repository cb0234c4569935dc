export type BlanksType = "fill-in-the-blanks" | "highlight-the-words";

/** The answers that are cut out of the stem: words to fill in, or to find. */
export interface BlanksState {
  type: BlanksType;
  /**
   * What belongs to each answer besides its words, which stand in the stem alone. One whose place in the stem is
   * gone stays here, so that undoing brings it back whole: `answerPlaces` tells which count, and in which order.
   */
  blanks: Blank[];
}

export interface Blank {
  /** Ties it to its words in the stem, which carry the same number. */
  number: number;
  /** Fill in the blanks only. */
  alternates: string[];
  feedback: string;
  feedbackWrong: string;
  remedialConcept: string;
}

export const emptyBlank = (number: number): Blank => ({
  number,
  alternates: [],
  feedback: "",
  feedbackWrong: "",
  remedialConcept: "",
});

export const firstBlanks = (type: BlanksType): BlanksState => ({ type, blanks: [] });
