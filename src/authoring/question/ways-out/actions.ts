import { confirmChoice } from "../../../components/confirm-choice";
import { outcomeOf } from "../../../components/outcome";
import { onComeBack } from "../../../platform/come-back";
import { leaveAlone, leaveFor } from "../../../runtime/leave";
import { RequestFailure } from "../../../runtime/requests/fetch-reply";
import { isWayToQuizKept, keepWayToQuiz } from "../../leaving";
import { stopGeometryTool } from "../kinds/geometry/tool";
import { copy, remove } from "../saving/actions";
import { saveChanges } from "../saving/autosave";
import { complaintsAbout } from "../saving/checks";
import { state, update } from "../store";
import {
  afterDeleting,
  conceptHome,
  copyAddress,
  isAdministration,
  newQuestionAddress,
  wayBack,
} from "./addresses";

/** An author who leaves for the concept doesn't want the quiz editor next. */
let isGoingHome = false;
/** The quiz editor has opened with this question already, and nothing was written since. */
let isPassedOn = false;

/** However authors leave this page, the quiz for which they wrote the question opens with it, if it is the next one. */
export function followWayOut(): void {
  const begin = (isAgain: boolean) => {
    isPassedOn = isAgain && !isWayToQuizKept();
    keepWayToQuiz("");
  };
  const [arrival] = performance.getEntriesByType("navigation") as PerformanceNavigationTiming[];
  begin(arrival !== undefined && arrival.type !== "navigate");
  window.addEventListener("pagehide", () => {
    const address = state().place.editQuiz && !isGoingHome && !isPassedOn && wayBack(state());
    if (address && !isAdministration(address)) keepWayToQuiz(address, state().member);
  });
  // An author who goes on here hasn't left after all.
  for (const event of ["pointerdown", "keydown"])
    window.addEventListener(event, () => {
      isGoingHome = false;
    });
  window.addEventListener("input", () => {
    isPassedOn = false;
  });
  onComeBack(() => {
    begin(true);
    update({ leaving: null });
  });
}

/** Milliseconds to wait for the last save. After that, the browser asks whether to leave without it. */
const PATIENCE = 3000;

async function saveAndLeave(go: () => void): Promise<void> {
  if (state().leaving) return;
  stopGeometryTool();
  update({ leaving: "saving question" });
  await Promise.race([saveChanges(), new Promise((end) => setTimeout(end, PATIENCE))]);
  update({ leaving: null });
  go();
}

/** Returns to the page that asked for the question. */
export const goBack = (): Promise<void> =>
  // Reads the address after saving, which gives a new question its id.
  saveAndLeave(() => leaveFor(wayBack(state())!));

export function goToConcept(): void {
  const home = conceptHome(state());
  if (!home) void goBack();
  else
    void saveAndLeave(() => {
      isGoingHome = true;
      leaveFor(home);
    });
}

export function writeAnother(): void {
  update({ message: null });
  void saveAndLeave(() => openBuilder(newQuestionAddress(state())));
}

/**
 * Closes the message after publishing, and goes back. An author who was invited by e-mail has no page to go back to.
 */
export function finish(): void {
  update({ message: null });
  const { place } = state();
  const wasAsked = place.referrer === "ugc_email" && place.editQuiz !== "true";
  if (!wasAsked && wayBack(state())) void goBack();
}

const openBuilder = (query: string): void => leaveAlone(new URL(query, location.href).href);

const isSure = (text: string) => confirmChoice({ text, yes: "Yes" });

const stay = (error: string) => update({ leaving: null, error });

export async function deleteQuestion(): Promise<void> {
  if (!(await isSure("Are you sure you want to delete?"))) return;
  const next = afterDeleting(state());
  update({ leaving: "deleting question", error: "" });
  const end = await outcomeOf(remove());
  if ("payload" in end) openBuilder(next);
  else if (end.failure.reason === "lost") stay(end.failure.message);
  else stay(`There was a problem deleting this question. ${end.failure.message}`);
}

/** Milliseconds to read that the next page shows a copy. */
const COPY_SHOWN = 5000;

/** The service copies what it has, so everything goes there first. */
export async function copyQuestion(): Promise<void> {
  if (!(await isSure("Are you sure you want to copy this question?"))) return;
  const complaints = complaintsAbout(state());
  update({ complaints, error: "" });
  if (complaints.length > 0) return;
  update({ leaving: "copying question" });
  const saved = await saveChanges();
  if (saved === "incomplete" || saved instanceof RequestFailure) {
    stay(state().saving.failure);
    return;
  }
  const copied = await outcomeOf(copy());
  if ("payload" in copied && copied.payload) {
    const next = copyAddress(copied.payload, state());
    update({ leaving: "copied" });
    setTimeout(() => openBuilder(next), COPY_SHOWN);
  } else if ("failure" in copied && copied.failure.reason === "lost") stay(copied.failure.message);
  else stay("There is some problem in copying this question");
}
