import { answerPlaces } from "../../../rich-text";
import { cuttingView } from "../cutting/view";
import type { Kind } from "../kind";
import { nextNumber } from "./changes";
import { blanksComplaints, blanksCompletion } from "./checks";
import type { BlanksState } from "./state";
import { blanksView } from "./view";

export const blanksKind = (name: string): Kind<BlanksState> => ({
  name,
  feedback: "choice",
  cutting: ({ type, blanks }, state) =>
    cuttingView({ type, number: nextNumber(blanks, answerPlaces(state.question.stem)) }, state),
  view: blanksView,
  complaints: blanksComplaints,
  completion: blanksCompletion,
});
