import { keepHomePlace } from "../../shell/app-state";
import { ON_SCREEN } from "../../subjects/open-subject/state";
import { forgetSearch } from "./links";
import { placeOf, type SubjectsState } from "./state";
import { state, update } from "./store";

/**
 * Shows another part of the subjects, and remembers it for the app's next start. On the way back, `entry` selects the
 * entry that the learner had tapped, which gets the focus.
 */
export function show(change: Partial<SubjectsState>, entry = ""): void {
  update({ ...change, way: entry ? "back" : "on", drawn: ON_SCREEN });
  keepHomePlace(placeOf(state()));
  forgetSearch();
  const target = document.querySelector<HTMLElement>(entry || "main h1");
  target?.focus({ preventScroll: true });
  if (entry) target?.scrollIntoView({ block: "center" });
  else scrollTo(0, 0);
}
