import { type Box, boxAt, focusedBox, isDigit, isFilled, key, report, type Sheet } from "./sheet";

export function newBox(row: number, col: number): Box {
  return {
    row,
    col,
    mainval: "",
    prevmain: "",
    crossable: false,
    crossed: false,
    carry1: "",
    carry2: "",
    carry3: "",
    decimal: false,
    underline: false,
    overline: false,
    nocarry: false,
    active: false,
    focused: false,
    wrong: false,
    basecolor: "normal",
    associatedNumbers: [],
    associatedCarry: [-1, -1],
    bracket: 0,
    downArrow: false,
  };
}

export function setmainval(box: Box, value: string): void {
  box.prevmain = box.mainval;
  box.mainval = value;
}

/** In an addition or subtraction only a square that has something to do with it takes part. */
export function makeactive({ questionType }: Sheet, box: Box): void {
  const takesAny = questionType === "multiply" || questionType === "divide" || questionType === "multiplyAdd";
  const isEmpty = box.mainval === "" && box.ansval === undefined;
  if (isEmpty && !takesAny) return;
  if (isEmpty && questionType === "multiplyAdd") setmainval(box, "\u00a0");
  box.basecolor = "normal";
  box.active = true;
  box.wrong = false;
}

/** Takes the square out of the present step. A right digit stays green. */
export function makeinactive(box: Box): void {
  if (box.basecolor === "normal" && isFilled(box)) box.basecolor = "correct";
  box.active = false;
  box.focused = false;
  box.wrong = false;
}

export function setanswer(sheet: Sheet, box: Box, digit: string): void {
  box.ansval = digit;
  makeactive(sheet, box);
}

/** Ends the work on a placeholder that has got its 0. */
export function freeze(box: Box): void {
  box.ansval = box.mainval;
  makeinactive(box);
  box.basecolor = "gray";
}

/** Strikes the digit through, or takes the stroke back with the small digits that came with it. */
export function crossmain(sheet: Sheet, box: Box): void {
  if (box.crossed) reset(sheet, box);
  else if (box.crossable) {
    box.crossed = true;
    reportCross(sheet, "cross main", "uncrossed", "crossed");
  }
}

function uncrossmain(sheet: Sheet, box: Box): void {
  if (!box.crossed) return;
  box.crossed = false;
  reportCross(sheet, "uncross main", "crossed", "uncrossed");
}

function reportCross(sheet: Sheet, interactionType: string, changeFrom: string, changeTo: string): void {
  report(sheet, {
    kind: "INTERACT",
    elementID: key(focusedBox(sheet)),
    interactionType,
    changeFrom,
    changeTo,
  });
}

export function clearCarries(box: Box): void {
  box.carry1 = box.carry2 = box.carry3 = "";
}

/** Takes back what the learner wrote here. */
export function reset(sheet: Sheet, box: Box): void {
  clearCarries(box);
  if (box.ansval !== undefined && box.mainval !== "") setmainval(box, "");
  box.wrong = false;
  uncrossmain(sheet, box);
}

/** Makes the square as good as new. */
export function clean(box: Box): void {
  clearCarries(box);
  setmainval(box, "");
  expectNothing(box);
  box.basecolor = "normal";
  makeinactive(box);
}

export function expectNothing(box: Box): void {
  box.ansval = undefined;
  box.associatedNumbers = [];
  box.associatedCarry = [-1, -1];
}

/** Up to so many digits right above the square, the uppermost first. */
export function getNumbersAbove(sheet: Sheet, row: number, col: number, howmany: number): number[] {
  const numbers: number[] = [];
  for (let above = Math.max(0, row - howmany); above < row; above++) {
    const { mainval } = boxAt(sheet, above, col);
    if (isDigit(mainval)) numbers.push(Number(mainval));
  }
  return numbers;
}

/** The column must take 1 from its left neighbour. */
export function borrows({ associatedNumbers: [top = 0, bottom = -1], associatedCarry }: Box): boolean {
  return top <= bottom && associatedCarry[1] === 1;
}
