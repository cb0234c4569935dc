import type { EvalData, EvalResponse } from "../records";
import { type FeedbackLookup, type FeedbackSelection, feedbackForEntries } from "./feedback";
import { grade, type LearnerAnswer } from "./grade";
import { previewGrader } from "./graders";

/** Grades an answer that is not recorded; null where the service must do it. */
export function evaluate(given: { userData: LearnerAnswer; evalData: EvalData }): EvalResponse | null {
  return grade(given.evalData, given.userData, previewGrader);
}

/** An empty list when no option has feedback. */
export function getFeedbackFromUserAnswer(lookup: FeedbackLookup): FeedbackSelection | [] {
  const selection = feedbackForEntries(lookup, previewGrader);
  return selection.feedback ? selection : [];
}
