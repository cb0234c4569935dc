import { clean, clearCarries, expectNothing, makeactive, makeinactive, reset, setmainval } from "./boxes";
import { type Box, boxAt, rightmostCol, type Sheet } from "./sheet";

/** The squares of a row from one column to another, both included. */
export function boxesOf(sheet: Sheet, row: number, startcol = 0, endcol = sheet.gridCols - 1): Box[] {
  const boxes: Box[] = [];
  for (let col = startcol; col <= endcol; col++) boxes.push(boxAt(sheet, row, col));
  return boxes;
}

export const inactivateAll = (sheet: Sheet) => Object.values(sheet.box).forEach(makeinactive);
export const cleanRow = (sheet: Sheet, row: number) => boxesOf(sheet, row).forEach(clean);
export const clearCarriesOf = (sheet: Sheet, row: number) => boxesOf(sheet, row).forEach(clearCarries);

export function resetRow(sheet: Sheet, row: number): void {
  for (const box of boxesOf(sheet, row)) reset(sheet, box);
}

export function activateThisFilledRow(sheet: Sheet, row: number): void {
  for (const box of boxesOf(sheet, row)) if (box.mainval) makeactive(sheet, box);
}

export function activateHorz(sheet: Sheet, row: number, startcol: number, endcol: number): void {
  for (const box of boxesOf(sheet, row, startcol, endcol)) makeactive(sheet, box);
}

/** What stands in these squares, read from left to right. */
export function getNumberHorz(sheet: Sheet, row: number, leftCol?: number, rightCol?: number): string {
  return boxesOf(sheet, row, leftCol, rightCol)
    .map(({ mainval }) => mainval.trim())
    .join("");
}

/** Rules a line under the columns from the first to the one before the end. */
export function underLine(sheet: Sheet, row: number, startcol: number, endcol: number): void {
  for (const box of boxesOf(sheet, row, startcol, endcol - 1)) {
    box.underline = true;
    boxAt(sheet, row + 1, box.col).overline = true;
  }
}

/**
 * Walks over a number from its last digit, which stands in the right column, to its first. The decimal point
 * takes no square: it shows in that of the digit behind it.
 */
export function forEachPlace(
  sheet: Sheet,
  row: number,
  number: string,
  place: (box: Box, character: string) => void,
  rightCol = rightmostCol(sheet),
): void {
  let col = rightCol;
  for (const character of [...number].reverse()) {
    if (character === ".") boxAt(sheet, row, col + 1).decimal = true;
    else place(boxAt(sheet, row, col--), character);
  }
}

interface Filling {
  active?: boolean;
  crossable?: boolean;
  rightCol?: number;
}

/** Writes a number, with its sign in front, that is given and not asked for. */
export function fillRow(sheet: Sheet, row: number, number: string, filling: Filling = {}): void {
  const write = (box: Box, character: string) => {
    expectNothing(box);
    box.basecolor = "normal";
    if (filling.active) makeactive(sheet, box);
    if (filling.crossable) box.crossable = true;
    setmainval(box, character);
  };
  forEachPlace(sheet, row, number, write, filling.rightCol);
}
