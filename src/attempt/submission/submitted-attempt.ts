import type { Submission, TestScore } from "../../assessment/records";

const submissionFields = [
  "answered",
  "correct",
  "correctAnswer",
  "userAnswer",
  "evalAnswers",
  "userInput",
  "feedback",
  "timeSpent",
  "questionInstanceID",
  "sequence",
  "questionID",
] as const satisfies (keyof Submission)[];

const attemptFields = ["duration", "submissible", "submitted", "streak", "topStreak", "_id"] as const;

function pick(record: object, names: readonly string[]): Record<string, unknown> {
  return Object.fromEntries(
    names.filter((name) => name in record).map((name) => [name, record[name as keyof typeof record]]),
  );
}

/** The attempt as the service gets it at the end: the answers, without the questions that they belong to. */
export function attemptToSubmit(attempt: TestScore, testType: string): Record<string, unknown> {
  const names = testType === "quiz" ? attemptFields : [...attemptFields, "pointsAndAwards"];
  return {
    submissions: (attempt.submissions ?? []).map((submission) => pick(submission, submissionFields)),
    ...pick(attempt, names),
  };
}

/** The score in percent, cut after its first decimal: in adaptive practice the way to the goal. */
export function scorePercent(
  { score, questionsCount, pointsAndAwards }: Partial<TestScore> = {},
  adaptive: boolean,
): number {
  const [reached, all] =
    adaptive && pointsAndAwards
      ? [pointsAndAwards.correctAnswers, pointsAndAwards.goal]
      : [score, questionsCount];
  const percent = Math.trunc((Math.trunc(Number(reached)) * 1000) / Math.trunc(Number(all))) / 10;
  return Number.isFinite(percent) ? percent : 0;
}
