import { onComeBack } from "../../platform/come-back";
import { draw } from "../../platform/markup";
import { followHost } from "../host";
import { open } from "./actions";
import { start } from "./store";
import { coachPage } from "./view";

/** The page of the web site for coaches, and for whoever is about to become one. */
export function startCoach(): void {
  start((state) => draw(coachPage(state), document.body));
  followHost();
  // Students have practised meanwhile, or somebody else has signed in.
  onComeBack(open);
  open();
}
