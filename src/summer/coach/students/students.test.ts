import { expect, test } from "vitest";
import { firstMessage, progressOfSummer, progressOfWeek, written } from "./state";

const concept = (name: string, correctAnswers?: number, goal?: number) => ({
  conceptNode: { branch: { name } },
  ...(correctAnswers !== undefined && { pointsAndAwards: { correctAnswers, goal } }),
});

test("a week up to today, with today's subjects as the catalogue orders them", () => {
  const progress = progressOfWeek(
    {
      userFirstName: "Kai",
      challengeDay: 10,
      results: {
        10: {
          concepts: [
            concept("Physics", 9),
            concept("Algebra I", 3),
            concept("Dance"),
            concept("Life Science", 5, 5),
          ],
        },
        9: { concepts: [concept("Algebra I", 7)], reachedGoal: true },
        8: {},
      },
    },
    7,
  );
  expect(progress).toMatchObject({ name: "Kai", hasStar: false, week: ["", "attempted", "added"] });
  expect(progress.rings).toEqual([
    { subject: "Algebra I", percent: 43 },
    { subject: "Life Science", percent: 100 },
    { subject: "Physics", percent: 100 },
    { subject: "Dance", percent: 0 },
  ]);
});

test("before the first practice, the chosen subjects stand at nothing", () => {
  const branches = [{ name: "Physics" }, { name: "Algebra" }];
  expect(progressOfWeek({ branches }, 7).rings.map(({ subject }) => subject)).toEqual(["Algebra", "Physics"]);
  expect(progressOfWeek({}, 7).rings).toEqual([]);
  const report = { noOfGoalHit: 0, branchAndConceptPracticed: { ALGEBRA: ["Lines"] } };
  expect(progressOfSummer(report as never)).toMatchObject({
    hasStar: false,
    rings: [{ subject: "ALGEBRA", percent: 0 }],
  });
});

test.each([
  ["ready made", { ...firstMessage, own: "" }, { text: "Get that star today! You got this." }],
  ["511 characters", "a".repeat(511), { text: "a".repeat(511) }],
  ["512 characters", "a".repeat(512), { refusal: "Message is longer than 512 characters" }],
  ["nothing", "", { refusal: "Oops. You forgot to enter the message." }],
  ["blanks and half a character", " \ud83d", { text: "%20%EF%BF%BD" }],
])("a message of %s", (_, message, result) => {
  const given =
    typeof message === "string" ? { ...firstMessage, choice: "choice3" as const, own: message } : message;
  expect(written(given)).toEqual(result);
});
