import { ae } from "../../runtime/ae";
import { course } from "../course";
import { view } from "../view";

/** Whether the page has what a pause is for: the prerequisite diagnostic. Without it a practice just goes on. */
export const hasDiagnostic = (): boolean => ae.views.diagnosticTest !== undefined;

/** The service wants the learner to pause: time to read the feedback, then the diagnostic. */
export function pauseSoon(): void {
  view().holdNext();
  setTimeout(() => {
    if (!course.submittingTest) view().pausePractice(false);
  }, 3000);
}
