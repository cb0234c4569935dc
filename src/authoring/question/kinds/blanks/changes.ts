import { type Blank, type BlanksState, emptyBlank } from "./state";

export const MOST_ALTERNATES = 6;

export const blankOf = ({ blanks }: BlanksState, number: number): Blank =>
  blanks.find((blank) => blank.number === number) ?? emptyBlank(number);

export function withBlank(answers: BlanksState, number: number, fields: Partial<Blank>): BlanksState {
  const blank = { ...blankOf(answers, number), ...fields };
  const others = answers.blanks.filter((one) => one.number !== number);
  return { ...answers, blanks: [...others, blank] };
}

/** A new number even after an answer was deleted, since undoing may bring that back with its own number. */
export const nextNumber = (...lists: readonly { number: number }[][]): number =>
  Math.max(0, ...lists.flat().map(({ number }) => number)) + 1;
