import { RequestFailure } from "../../runtime/requests/fetch-reply";
import { complaintsAbout } from "./checks";
import type { Complaint } from "./kinds/complaint";
import { publish } from "./saving/actions";
import { state, update } from "./store";

const THANKS = "Thank you for contributing!";

/** Gives the question to learners, or says what it still lacks. */
export async function submit(): Promise<void> {
  if (state().isPublishing) return;
  const complaints = complaintsAbout(state());
  update({ complaints, error: "" });
  if (complaints[0]) {
    leadTo(complaints[0]);
    return;
  }
  const { questionId, draft } = state().question;
  const isKnown = questionId !== "" && !draft;
  update({ isPublishing: true });
  const end = await publish();
  const isFailed = end instanceof RequestFailure;
  update({ isPublishing: false, error: isFailed ? state().saving.failure : "" });
  if (isFailed || end === "nothing") return;
  update({ message: `Your question has been ${isKnown ? "updated" : "saved"}. ${THANKS}` });
}

/** To the field that a complaint is about, or the first one in that part of the page. */
export function leadTo({ id }: Complaint): void {
  const place = document.getElementById(id);
  const field = place?.matches("input, select, textarea, [contenteditable]")
    ? place
    : place?.querySelector<HTMLElement>("[contenteditable='true'], input, button");
  field?.focus({ preventScroll: true });
  (field ?? place)?.scrollIntoView({ block: "center" });
}
