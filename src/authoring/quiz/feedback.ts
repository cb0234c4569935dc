import { scrollWindow } from "../../runtime/frame/frame-size";
import { MAX_QUESTIONS, totalOf } from "./sets/state";
import type { Complaint } from "./settings/rules";
import { noFeedback } from "./state";
import { state, update } from "./store";

/** Says what keeps the quiz from being stored. Of the form's complaints, it tells the first, leads there, and marks all. */
export function errorInTest(trouble: Complaint[] | string): void {
  const isText = typeof trouble === "string";
  const message = isText ? trouble : (trouble[0]?.message ?? "");
  const isFull = message.includes("The quiz maximum is 100 questions.");
  const noSets: Complaint[] = state().sets.length ? [] : [{ id: "addExercise", message: "" }];
  const complaints = isText ? noSets : trouble;
  update({
    feedback: {
      ...noFeedback,
      message,
      complaints,
      isOverLimit: isFull && totalOf(state().sets) > MAX_QUESTIONS,
    },
    showsSettings: state().showsSettings || complaints.some(({ id }) => BEHIND_BUTTON.includes(id)),
  });
  // The message stands at the top of the form.
  scrollWindow();
  const [first] = isText ? [] : trouble;
  if (first) document.getElementById(first.id)?.focus({ preventScroll: true });
}

const BEHIND_BUTTON: Complaint["id"][] = ["testDescription", "timeLimit"];

export const clearFeedback = (): void =>
  update({ feedback: { ...noFeedback, warning: state().feedback.warning }, hasNotice: false });
