import type { PointsAndAwards } from "../../assessment/records";
import { afterPaint } from "../../platform/view/paint";
import { isAdaptive } from "../course";
import { nextQuestion } from "../questions/next";
import { isSubmitting } from "../submission/submission";
import { view } from "../view";

/** In adaptive practice the next question is asked for while the learner still reads how the last one went. */
export function bindAssessmentEvents(): void {
  view().on("renderFeedback", ({ response }: { response: { pointsAndAwards?: PointsAndAwards } }) => {
    // At the goal, no question is fetched ahead: the learner may not want to go on.
    if (!isAdaptive() || view().checkPracticeCompletion(response.pointsAndAwards)) return;
    afterPaint(() => isSubmitting() || nextQuestion({ loadAutomatically: true }));
  });
}
