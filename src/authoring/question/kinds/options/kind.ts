import type { Kind } from "../kind";
import { optionsComplaints, optionsCompletion } from "./checks";
import { optionId } from "./ids";
import type { OptionsState } from "./state";
import { optionsView } from "./view";

export const optionsKind = (name: string, feedback: "choice" | "always" = "choice"): Kind<OptionsState> => ({
  name,
  feedback,
  view: optionsView,
  fields: ({ type, options }) => options.map(({ id }) => optionId(type, id)),
  complaints: optionsComplaints,
  completion: optionsCompletion,
});
