import { ae } from "../../runtime/ae";
import { course } from "../course";

/** The service wants the learner to pause: time to read the feedback, then the pause page. */
export function pauseSoon(): void {
  ae.views.tv?.holdNext();
  setTimeout(() => {
    if (!course.submittingTest) ae.views.tv?.pausePractice(false);
  }, 3000);
}
