import type { Kind } from "../kind";
import { remarkFields } from "../remarks";
import { ANSWER_ID, alternateId, shortAnswerComplaints, shortAnswerCompletion } from "./checks";
import type { ShortAnswerState } from "./state";
import { shortAnswerView } from "./view";

export const shortAnswerKind: Kind<ShortAnswerState> = {
  name: "Short Answer",
  feedback: "choice",
  view: shortAnswerView,
  fields: ({ alternates }, question) => [
    ANSWER_ID,
    ...alternates.map((_, place) => alternateId(place)),
    ...remarkFields(1, question),
  ],
  complaints: shortAnswerComplaints,
  completion: shortAnswerCompletion,
};
