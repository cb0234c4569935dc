import { answerPlaces } from "../../../rich-text";
import { cuttingView } from "../cutting/view";
import type { Kind } from "../kind";
import { remarkFields } from "../remarks";
import { blankOf, nextNumber } from "./changes";
import { alternateId, blanksComplaints, blanksCompletion, wordsId } from "./checks";
import type { BlanksState } from "./state";
import { blanksView } from "./view";

export const blanksKind = (name: string): Kind<BlanksState> => ({
  name,
  feedback: "choice",
  cutting: ({ type, blanks }, state) =>
    cuttingView({ type, number: nextNumber(blanks, answerPlaces(state.question.stem)) }, state),
  view: blanksView,
  fields: (answers, question) =>
    answerPlaces(question.stem).flatMap(({ number }) => [
      wordsId(number),
      ...blankOf(answers, number).alternates.map((_, place) => alternateId(number, place)),
      ...remarkFields(number, question),
    ]),
  complaints: blanksComplaints,
  completion: blanksCompletion,
});
