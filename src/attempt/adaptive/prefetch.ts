import type { PointsAndAwards } from "../../assessment/records";
import { ae } from "../../runtime/ae";
import { isAdaptive } from "../course";
import { nextQuestion } from "../questions/next";

/** In adaptive practice the next question is asked for while the learner still reads how the last one went. */
export function bindAssessmentEvents(): void {
  ae.views.tv?.on("renderFeedback", ({ response }: { response: { pointsAndAwards?: PointsAndAwards } }) => {
    // With the goal reached, the learner decides first whether there is a next question.
    if (!isAdaptive() || ae.views.tv?.checkPracticeCompletion(response.pointsAndAwards)) return;
    nextQuestion({ loadAutomatically: true });
  });
}

declare module "../../runtime/ae" {
  interface PlayerView {
    on(event: string, handler: (data: any) => void): unknown;
    /** The progress has reached the goal, and the learner has not chosen to go on past it. */
    checkPracticeCompletion(progress?: PointsAndAwards): boolean;
  }
}
