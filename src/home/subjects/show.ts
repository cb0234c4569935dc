import { keepHomePlace } from "../../shell/app-state";
import { ON_SCREEN } from "../../subjects/open-subject/state";
import { forgetSearch, writtenTerm } from "./links";
import { placeOf, type SubjectsState } from "./state";
import { state, update } from "./store";

/**
 * Shows another part of the subjects, and remembers it for the app's next start. On the way back, `entry` selects the
 * entry that the learner had tapped, which gets the focus.
 *
 * A subject's collection may come while a search lies over the subjects. The search stays as it is, also for a reload.
 */
export function show(change: Partial<SubjectsState>, entry = ""): void {
  update({ ...change, way: entry ? "back" : "on", drawn: ON_SCREEN });
  const { search } = state();
  keepHomePlace({ ...placeOf(state()), searchTerm: writtenTerm(search?.term ?? "") });
  if (search) return;
  forgetSearch();
  const target = document.querySelector<HTMLElement>(entry || "main h1");
  target?.focus({ preventScroll: true });
  if (entry) target?.scrollIntoView({ block: "center" });
  else scrollTo(0, 0);
}
