import { course } from "../course";
import { page } from "../page";
import { view } from "../view";

/** The service wants the learner to pause: time to read the feedback, then the diagnostic. */
export function pauseSoon(): void {
  page.holdNext();
  setTimeout(() => {
    if (!course.submittingTest) view().pausePractice(false);
  }, 3000);
}
