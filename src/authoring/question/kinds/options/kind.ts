import type { Kind } from "../kind";
import { optionsComplaints, optionsCompletion } from "./checks";
import type { OptionsState } from "./state";
import { optionsView } from "./view";

export const optionsKind = (name: string, feedback: "choice" | "always" = "choice"): Kind<OptionsState> => ({
  name,
  feedback,
  view: optionsView,
  complaints: optionsComplaints,
  completion: optionsCompletion,
});
