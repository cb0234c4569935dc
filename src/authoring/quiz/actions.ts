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
  update({
    dialog: {
      id: "createUpdateSuccessModal",
      message: isNew ? "Quiz created successfully" : "Quiz updated successfully",
    },
    ...(label && { backLabel: label }),
  });
  // It says that the member is in the middle of a quiz.
  writeCookie("quizEditInProgress", "", { days: -1 });
}
