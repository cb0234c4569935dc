import { getRandomString } from "../../../platform/random-text";
import type { Kept } from "./kept";
import { FORMULA_CLASS } from "./names";

/** Players tell formulas apart by their ids. */
export const newFormulaId = () => `mathEditor${getRandomString(8)}`;

/** What a new formula carries for those who know the stored text. */
export const newFormula = (): Kept => [
  ["class", FORMULA_CLASS],
  ["data-contenteditable", "false"],
  ["data-edithtml", ""],
  ["data-mathmethod", "inline"],
  ["data-tex", ""],
  ["id", newFormulaId()],
];
