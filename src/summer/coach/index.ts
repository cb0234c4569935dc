import { onComeBack } from "../../platform/come-back";
import { draw } from "../../platform/markup";
import { forgetStudent } from "../as-coach";
import { followHost, showShareBar } from "../host";
import { open } from "./actions";
import { start } from "./store";
import { coachPage } from "./view";

/** The page of the web site for coaches, and for whoever is about to become one. */
export function startCoach(): void {
  start((state) => draw(coachPage(state), document.body));
  followHost();
  // What a coach sees of their students isn't there to be shared.
  showShareBar(false);
  // Meanwhile, students may have practised, or somebody else may have signed in.
  onComeBack(() => {
    forgetStudent();
    open();
  });
  open();
}
