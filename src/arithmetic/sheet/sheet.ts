import type { Problem, QuestionType } from "../problem";
import type { Hints, TipId } from "./tips-catalogue";

/** One square of the paper. */
export interface Box {
  row: number;
  col: number;
  /** A digit, an operator's sign, or nothing. With a blank, a digit that is typed here still counts as a carry. */
  mainval: string;
  /** What the square held before its last change. */
  prevmain: string;
  /** The digit expected here, or "X": a placeholder of a partial product, which takes a 0. */
  ansval?: string;
  /** The digit may be struck through, since one may borrow from it. */
  crossable: boolean;
  crossed: boolean;
  /** Over the digit: a carry, or the digit that replaces a crossed one. */
  carry1: string;
  /** The 1 borrowed for a crossed digit. */
  carry2: string;
  /** The 1 borrowed for a digit that still stands, written in front of it. */
  carry3: string;
  /** The decimal point, at the square's left edge. */
  decimal: boolean;
  underline: boolean;
  overline: boolean;
  /** A quotient's place: it is entered like a digit, even where none is expected. */
  nocarry: boolean;
  /** Belongs to the present step, so that the learner can go there. */
  active: boolean;
  focused: boolean;
  /** Marked as wrong. */
  wrong: boolean;
  /** Gray is what is done, or the part of a dividend being tried; blue the quotient digit being multiplied. */
  basecolor: "normal" | "correct" | "gray" | "blue";
  /** The digits that make the expected one: of a column from the top, of a product the lower one first. */
  associatedNumbers: number[];
  /**
   * The carry that comes in; in a subtraction what the upper digit is after lending. Then, in a subtraction
   * alone, 1 when the column borrows. -1 means none.
   */
  associatedCarry: [number, number];
  /** The division's bracket over so many digits, of which this is the last. */
  bracket: number;
  /** A digit of the dividend was brought down through this square. */
  downArrow: boolean;
}

export interface Position {
  row: number;
  col: number;
}

export type Colour = "#C7E4EA" | "#88D392" | "#FFD700" | "#ffcccc" | "#ff9999" | "#ff6666" | "#ff4444";

export interface Message {
  text: string;
  colour: Colour;
}

/** What the learner did, or was told, for the analytics. */
export interface SheetEvent {
  kind: "INTERACT" | "FEEDBACK";
  questionType: QuestionType;
  elementID: string;
  interactionType: string;
  changeFrom?: string;
  changeTo?: string;
  hintID?: string;
}

/** How far a long division has come. */
interface Division {
  /** The row of the next product; after a bring-down or a failed digit the row of the remainder. */
  divideRow: number;
  /** The part being divided goes from here ... */
  divideLeftCol: number;
  /** ... to the column of the quotient digit being worked. */
  divideRightCol: number;
  /** The column of the quotient's first digit. */
  divideStartCol: number;
  /** The quotient's first place is still being sought. */
  quotientGrayoutMode: boolean;
  /** A product belongs to the digit that now stands in the quotient. */
  quotientEditMode: boolean;
  /** The next digit of the quotient is awaited. */
  quotientIntermediateMode: boolean;
  /** The next digit of the dividend must be written beside the remainder. */
  bringDigitDownMode: boolean;
}

interface Tip {
  text: string;
  /** The key of the square that it points at. */
  cell: string;
  above: boolean;
}

/**
 * The squared paper with one problem on it, and all that is known of its working. The functions of this folder
 * write on the sheet they are given; `working.ts` hands each of them a fresh copy.
 */
export interface Sheet {
  problem: Problem;
  questionType: QuestionType;
  /** Each digit is judged as it is typed, and tips help on. */
  assisted: boolean;
  /** The learner taps, and types on a keyboard of ours. */
  phone: boolean;

  gridRows: number;
  gridCols: number;
  /** The squares by "row,column", margins included. */
  box: Record<string, Box>;

  focusRow: number;
  focusCol: number;
  prevFocus: Position | null;
  involvesRowChange: boolean;
  /** False once the problem is finished: then no key does anything. */
  getNextFocus: boolean;
  /** The next digit on the carry row is a carry. */
  carry: boolean;
  /** The cross key was pressed: the next digit on the carry row replaces the crossed one. */
  cross: boolean;
  carryRow: number;
  /** In an assisted addition the arrows go up and down alone. */
  sidewaysKeysEnabled: boolean;

  addSubtractAnswerRow: number;
  addSubtractRightCol: number;
  division: Division;

  message: Message;
  /** The problem's first instruction. */
  initialMessage: string;
  /** How many wrong digits came in a row, up to 3. */
  messageLayer: number;

  hints: Hints;
  /** The last tip that has another one to follow it. */
  hintModal: TipId | false;
  hintModalFocus: Position;
  tip: Tip | null;
  /** The arrow from a digit of the multiplier to the digit that it multiplies. */
  arrow: { from: Position; to: Position } | null;

  /** What happened since the last step of the learner. */
  events: SheetEvent[];
}

export const key = ({ row, col }: Position) => `${row},${col}`;

export const boxAt = (sheet: Sheet, row: number, col: number): Box => sheet.box[`${row},${col}`]!;
export const focusedBox = (sheet: Sheet) => boxAt(sheet, sheet.focusRow, sheet.focusCol);

/** The column in which every number ends. */
export const rightmostCol = (sheet: Sheet) => sheet.gridCols - 2;

/** The digit of the multiplicand that the square in focus multiplies; a carry is written over it. */
export const multiplicandAt = ({ focusRow, focusCol }: Sheet): Position => ({
  row: 1,
  col: focusCol + focusRow - 3,
});

/** The dividend's first digits, to that column. */
export function dividendUpTo({ problem }: Sheet, col: number): string {
  return problem.num1.slice(0, col - problem.num2.length);
}

export const isDigit = (text: string) => /^\d$/.test(text);

/** Whether the square holds the digit that it expects. False where it expects none. */
export function isFilled({ ansval, mainval }: Box): boolean {
  return ansval !== undefined && mainval === (ansval === "X" ? "0" : ansval);
}

/** A square whose digit is still to come. */
export const isOpen = (box: Box) => box.ansval !== undefined && !isFilled(box);

export function report(sheet: Sheet, event: Omit<SheetEvent, "questionType">): void {
  sheet.events.push({ ...event, questionType: sheet.questionType });
}

export function message(sheet: Sheet, text: string, colour: Colour = "#C7E4EA"): void {
  sheet.message = { text, colour };
}
