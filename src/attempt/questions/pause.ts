import { course } from "../course";
import { page } from "../page";
import { view } from "../view";

/** Pauses the practice, as the service wants, but leaves time to read the feedback first. */
export function pauseSoon(): void {
  page.holdNext();
  setTimeout(() => {
    if (!course.submittingTest) view().pausePractice(false);
  }, 3000);
}
