import type { Kind } from "../kind";
import { optionsComplaints, optionsCompletion } from "./checks";
import { feedbackId, optionId } from "./ids";
import type { OptionsState } from "./state";
import { optionsView } from "./view";

export const optionsKind = (name: string, feedback: "choice" | "always" = "choice"): Kind<OptionsState> => ({
  name,
  feedback,
  view: optionsView,
  fields: ({ type, options }, { hasFeedback }) =>
    options.flatMap(({ id }) => [optionId(type, id), ...(hasFeedback ? [feedbackId(type, id)] : [])]),
  complaints: optionsComplaints,
  completion: optionsCompletion,
});
