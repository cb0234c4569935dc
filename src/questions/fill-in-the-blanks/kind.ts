/*
 * Gathers the state steps and views of fill-in-the-blanks in one `Kind`, including `tidy` for
 * typed text.
 */
import type { Kind } from "../renderer";
import { answer, type Blanks, begin, grade, reveal, tidy } from "./state";
import { response, stem } from "./view";

export const fillInTheBlanks: Kind<Blanks> = {
  type: "fill-in-the-blanks",
  answeredBy: "button",
  begin,
  stem,
  response,
  answer,
  tidy,
  grade,
  reveal,
};
