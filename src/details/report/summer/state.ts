import type { TestScore } from "../../../assessment/records";

/** Whether the goal of the summer challenge is reached. It is never more than the practice has questions. */
export function isGoalReached({ pointsAndAwards, test }: TestScore, goalPerConcept: number): boolean {
  const goal = Math.min(goalPerConcept, test?.questionsCount ?? 0);
  return (pointsAndAwards?.correctAnswers ?? 0) >= goal;
}
