import type { TestScore } from "../../../assessment/records";

/** The challenge has a goal of its own for each concept, and no more than the practice has questions. */
export function isGoalReached({ pointsAndAwards, test }: TestScore, goalPerConcept: number): boolean {
  const goal = Math.min(goalPerConcept, test?.questionsCount ?? 0);
  return (pointsAndAwards?.correctAnswers ?? 0) >= goal;
}
