import type { Kind } from "../kind";
import { ANSWER_ID, alternateId, shortAnswerComplaints, shortAnswerCompletion } from "./checks";
import type { ShortAnswerState } from "./state";
import { shortAnswerView } from "./view";

export const shortAnswerKind: Kind<ShortAnswerState> = {
  name: "Short Answer",
  feedback: "choice",
  view: shortAnswerView,
  fields: ({ alternates }) => [ANSWER_ID, ...alternates.map((_, place) => alternateId(place))],
  complaints: shortAnswerComplaints,
  completion: shortAnswerCompletion,
};
