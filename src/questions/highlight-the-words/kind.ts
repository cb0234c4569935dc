/*
 * Gathers the steps and views of highlighting in one `Kind`, without `tidy`: nothing is typed.
 */
import type { Kind } from "../renderer";
import { answer, begin, grade, type Highlight, reveal } from "./state";
import { response, stem } from "./view";

export const highlightTheWords: Kind<Highlight> = {
  type: "highlight-the-words",
  answeredBy: "button",
  begin,
  stem,
  response,
  answer,
  grade,
  reveal,
};
