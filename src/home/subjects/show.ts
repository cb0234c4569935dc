import { keepHomePlace } from "../../shell/app-state";
import { ON_SCREEN } from "../../subjects/open-subject/state";
import { forgetSearch } from "./links";
import { placeOf, type SubjectsState } from "./state";
import { state, update } from "./store";

/**
 * Shows another part of the subjects, where the next start of the app begins. On the way back, `entry` is the one by
 * which the learner had left it.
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
