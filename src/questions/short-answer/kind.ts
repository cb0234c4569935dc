import type { Kind } from "../renderer";
import { answer, begin, grade, reveal, type ShortAnswer, tidy } from "./state";
import { response, stem } from "./view";

export const shortAnswer: Kind<ShortAnswer> = {
  type: "short-answer",
  answeredBy: "button",
  begin,
  stem,
  response,
  answer,
  tidy,
  grade,
  reveal,
};
