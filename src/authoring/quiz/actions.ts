import { writeCookie } from "../../platform/storage";
import { hostHref } from "./host/page";
import { save } from "./saving/actions";
import { backLabel } from "./saving/back-label";
import { state, update } from "./store";

/** Stores the quiz, and offers the ways on. */
export async function create(): Promise<void> {
  const isNew = !state().quiz.testId;
  if ((await save()) === "saved") showStored(isNew);
}

export function showStored(isNew: boolean): void {
  const label = backLabel(state().place.referrer, isNew, hostHref().includes("coversheetUrl"));
  showCreateUpdateSuccessMessage({
    msg: isNew ? "Quiz created successfully" : "Quiz updated successfully",
    backMessage: label,
  });
}

/** The dialog keeps `backMessage` as its button's text, also for later saves. */
export function showCreateUpdateSuccessMessage({ msg, backMessage }: { msg: string; backMessage?: string }) {
  update({
    dialog: { id: "createUpdateSuccessModal", message: msg },
    ...(backMessage && { backLabel: backMessage }),
  });
  // Removes the cookie by which other pages know that the member is editing a quiz.
  writeCookie("quizEditInProgress", "", { days: -1 });
}
