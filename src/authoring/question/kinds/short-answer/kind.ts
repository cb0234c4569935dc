import type { Kind } from "../kind";
import { shortAnswerComplaints, shortAnswerCompletion } from "./checks";
import type { ShortAnswerState } from "./state";
import { shortAnswerView } from "./view";

export const shortAnswerKind: Kind<ShortAnswerState> = {
  name: "Short Answer",
  feedback: "choice",
  view: shortAnswerView,
  complaints: shortAnswerComplaints,
  completion: shortAnswerCompletion,
};
