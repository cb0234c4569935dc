/*
 * Checks what `recordAnswer` does to an attempt, its progress and its submission, with no service
 * involved. A helper builds these objects from a short description and hands them back after the
 * call, since the function changes them in place. The cases cover streaks, repeated answers, the
 * goal of an adaptive attempt and what a result reveals before evaluation is allowed.
 */
import { expect, test } from "vitest";
import type { PointsAndAwards, Submission, TestScore } from "../../assessment/records";
import { recordAnswer } from "./answer";

interface Given {
  policies: Record<string, unknown>;
  attempt?: Partial<TestScore>;
  submission?: Submission;
  progress?: PointsAndAwards;
  correct: boolean;
  goal?: number;
}

/**
 * Policies are given as a plain object and turned into the name and value pairs that an attempt
 * holds. The returned `attempt` and `submission` are the very objects passed in, so changes made
 * in place show up.
 */
function record({ policies, attempt, submission = {}, progress, correct, goal }: Given) {
  const testScoreObj: TestScore = {
    _id: "a1",
    ...attempt,
    policies: Object.entries(policies).map(([name, value]) => ({ name, value })),
  };
  // Progress is read from the submission. It stays the caller's own object, so a test can look at
  // it afterwards.
  if (progress) submission.pointsAndAwards = progress;
  const userData = { userInput: '["b"]', timeSpent: 15 };
  const evalResponse = { correct, userAnswer: ["b"], evalAnswers: [correct], feedback: ["Look again"] };
  const outcome = recordAnswer(
    { userData, params: userData, evalResponse, submission, testScoreObj },
    { goal },
  );
  return { ...outcome, attempt: testScoreObj, submission };
}

const first = { record_first_attempt_for_question: true };
// The last pair is the expected `streak` and `topStreak`. A right answer after a streak of 1 gives
// 2, and the top rises from 0 to 2; a streak of 1 never touches the top. Nothing moves for a
// repeated answer or without the first-attempt policy.
test.each<[string, Given, [number | undefined, number | undefined]]>([
  [
    "a right answer after a wrong one",
    { policies: first, attempt: { streak: 0, topStreak: 3 }, correct: true },
    [1, 3],
  ],
  [
    "two right answers in a row",
    { policies: first, attempt: { streak: 1, topStreak: 0 }, correct: true },
    [2, 2],
  ],
  ["a wrong answer", { policies: first, attempt: { streak: 4, topStreak: 4 }, correct: false }, [0, 4]],
  [
    "a second answer to one question",
    { policies: first, attempt: { streak: 2, topStreak: 2 }, submission: { answered: true }, correct: true },
    [2, 2],
  ],
  [
    "an attempt that counts every try",
    { policies: {}, attempt: { streak: 2, topStreak: 2 }, correct: false },
    [2, 2],
  ],
])("streak: %s", (_, given, [streak, topStreak]) => {
  expect(record(given)).toMatchObject({ attempt: { streak, topStreak }, result: { streak, topStreak } });
});

// The policy protects the recorded answer of the first try only. Progress is counted before that
// check, so 3 becomes 4, and feedback is stored apart from it.
test("a second answer leaves the first one in place, but counts and brings its feedback", () => {
  const progress = { correctAnswers: 3, status: 0 };
  const submission = { answered: true, correct: false, userInput: '["a"]', feedback: ["No"] };
  const policies = { ...first, enable_feedback: true };
  expect(record({ policies, submission, progress, correct: true }).submission).toMatchObject({
    correct: false,
    userInput: '["a"]',
    feedback: ["Look again"],
  });
  expect(progress.correctAnswers).toBe(4);
});

const adaptive = { adaptive: true, immediate_evaluation: true };
// An answer that completes the attempt returns before progress is touched: with 9 of 10, a right
// one reaches 10, yet `correctAnswers` stays 9. The smaller of goal and `questionsCount` decides,
// so 4 + 1 completes an attempt of 5. Status 1 skips this check, and status 2 turns into 0 once an
// answer is recorded.
test.each<[string, Omit<Given, "policies">, "recorded" | "completes" | "unknown", PointsAndAwards]>([
  [
    "the ninth of ten",
    { goal: 10, progress: { correctAnswers: 8 }, correct: true },
    "recorded",
    { correctAnswers: 9 },
  ],
  [
    "the tenth of ten",
    { goal: 10, progress: { correctAnswers: 9 }, correct: true },
    "completes",
    { correctAnswers: 9 },
  ],
  [
    "a wrong one at the goal",
    { goal: 10, progress: { correctAnswers: 10, status: 0 }, correct: false },
    "completes",
    { correctAnswers: 10 },
  ],
  [
    "one beyond a completed goal",
    { goal: 10, progress: { correctAnswers: 10, status: 1 }, correct: true },
    "recorded",
    { correctAnswers: 11, status: 1 },
  ],
  [
    "a short attempt",
    { goal: 10, attempt: { questionsCount: 5 }, progress: { correctAnswers: 4 }, correct: true },
    "completes",
    { correctAnswers: 4 },
  ],
  [
    "one after a pause",
    { goal: 10, progress: { correctAnswers: 1, status: 2 }, correct: false },
    "recorded",
    { correctAnswers: 1, status: 0 },
  ],
  ["no goal known yet", { progress: { correctAnswers: 1 }, correct: true }, "unknown", { correctAnswers: 1 }],
])("adaptive: %s", (_, given, outcome, progress) => {
  const recorded = record({ policies: adaptive, ...given });
  // Neither field is set when the goal is unknown, which is what "unknown" stands for.
  const found = recorded.completes ? "completes" : recorded.result ? "recorded" : "unknown";
  expect(found).toBe(outcome);
  expect(given.progress).toMatchObject(progress);
  // Only a recorded answer marks its submission as answered; in the other outcomes the field is
  // still undefined.
  expect(recorded.submission.answered ?? false).toBe(outcome === "recorded");
});

// Without immediate evaluation the graded response isn't merged into the result, so `correct` is
// absent, while `submitStatus` is set regardless of the policy.
test("a quiz's result keeps the verdict back, and still says how the answer went", () => {
  const { result } = record({ policies: { immediate_evaluation: false }, correct: true });
  expect(result).toMatchObject({ submitStatus: true, points: 0 });
  expect(result).not.toHaveProperty("correct");
});
