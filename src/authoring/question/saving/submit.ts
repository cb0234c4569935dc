import { RequestFailure } from "../../../runtime/requests/fetch-reply";
import type { Complaint } from "../kinds/complaint";
import type { GeometryState } from "../kinds/geometry/state";
import { geometryTool, NOT_LOADED } from "../kinds/geometry/tool";
import { handOver, tieToObject } from "../lesson/editor";
import { setDetails } from "../metadata/actions";
import { change, state, update } from "../store";
import { publish } from "./actions";
import { complaintsAbout } from "./checks";
import { askForThumbnail } from "./objects";

const THANKS = "Thank you for contributing!";

/** Gives the question to learners, or says what it still lacks. */
export async function submit(): Promise<void> {
  if (state().isPublishing || complain()) return;
  const { questionId, draft, answers } = state().question;
  if (answers.type === "geometry-interactive" && !takeObject(answers)) return;
  const isKnown = questionId !== "" && !draft;
  update({ isPublishing: true });
  const end = await publish(tieToObject(state()));
  const isFailed = end instanceof RequestFailure;
  update({ isPublishing: false, error: isFailed ? state().saving.failure : "" });
  if (isFailed) return;
  // The author may have taken something away while the question was being saved, or all of it.
  if (end !== "saved") complain();
  else if (state().place.isInLesson) handOver(state());
  else update({ message: `Your question has been ${isKnown ? "updated" : "saved"}. ${THANKS}` });
}

/** Says what the question lacks, if anything, and leads there. */
function complain(): boolean {
  const complaints = complaintsAbout(state());
  update({ complaints, error: "" });
  if (complaints[0]) leadTo(complaints[0]);
  return complaints.length > 0;
}

/** False where there is no object yet, or one without a picture: nobody could find it in the list. */
function takeObject({ object }: GeometryState): boolean {
  const tool = geometryTool()?.geometry?.Util;
  if (!tool) {
    if (!object) update({ error: NOT_LOADED });
    return object !== null;
  }
  if (!tool.save()?.previewImageUrl) {
    askForThumbnail();
    return false;
  }
  const { searchTerms } = state().question;
  const supported = tool.getAllSupportedElements?.() ?? [];
  change({ searchTerms: termsWithElements(searchTerms, supported, tool.getUniqueElementsType()) });
  return true;
}

/** The elements of a geometry object are among its search terms: those that it has now. */
function termsWithElements(searchTerms: string, supported: string[], used: string[]): string {
  const terms = searchTerms.trim() ? searchTerms.trim().split(";") : [];
  for (const element of supported) {
    const place = terms.indexOf(element);
    if (place >= 0) terms.splice(place, 1);
  }
  return [...new Set([...terms, ...used])].join(";");
}

/** Moves to the field that a complaint is about, or to the first field in that part of the page. */
export function leadTo({ id }: Complaint): void {
  if (document.getElementById(id)?.closest("#flexBox")) setDetails({ showsMore: true });
  const place = document.getElementById(id);
  const field = place?.matches("input, select, textarea, [contenteditable]")
    ? place
    : place?.querySelector<HTMLElement>("[contenteditable='true'], input, button");
  field?.focus({ preventScroll: true });
  (field ?? place)?.scrollIntoView({ block: "center" });
}
