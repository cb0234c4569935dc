/*
 * Runs the help beside a practice through the local service: the pause with its diagnostic, the
 * memory boost, and the list of reviews by day. Every test works through requests alone, as a
 * client would, and relies on the sample concepts and members. A reply that is a bare number
 * stands for a refusal.
 */
import { beforeEach, expect, test } from "vitest";
import type { DueSpacedPractice } from "../../src/assessment/attempts/next-practices.ts";
import { adaptive, useLocalService } from "../../tests/setup/visitor.ts";

const local = useLocalService();
let visitor: ReturnType<typeof local.visitor>;

beforeEach(() => {
  visitor = local.visitor();
});

test("four wrong answers in a row pause a practice until its learner goes on", async () => {
  // Needed for the pause: guests are never stopped for a diagnostic.
  await visitor.signIn();
  const { testScore } = await visitor.ask("start/test/practice/Linear-Equations-practice", adaptive);
  let shown = await visitor.question(testScore, 1);
  // Each request for a question hands in the answer to the one before, so this loop gives three
  // wrong answers, and the request for question 5 brings the fourth.
  for (let sequence = 2; sequence <= 4; sequence++) {
    shown = await visitor.question(testScore, sequence, visitor.answerTo(shown, false));
  }
  const next = `render/questionInstance/test/any/5/${testScore._id}`;
  expect(await visitor.question(testScore, 5, visitor.answerTo(shown, false))).toBe(14054);
  // Asking again without an answer doesn't get round the pause, as it belongs to the attempt.
  expect(await visitor.ask(next, {})).toBe(14054);
  expect(await visitor.ask(next, { resumeActivity: "true" })).toHaveProperty("stem");

  const { test: diagnostic } = await visitor.ask("get/info/test/diagnostic/concept/MAT.ALG.130");
  const started = await visitor.ask(`start/test/${diagnostic._id}`, {});
  // Two questions for each prerequisite, still without answers.
  expect(started.testScore.submissions).toHaveLength(2 * diagnostic.prereqs.length);
  expect(await visitor.question(started.testScore, 1)).toMatchObject({ encodedIDs: ["MAT.ALG.110"] });
});

test("the first goal earns a memory boost, and the next one comes when it is due", async () => {
  await visitor.signIn();
  const boost = async () => (await visitor.ask("get/spacedPractice/prereqs/MAT.ALG.110")).spacedPractice;
  // Offered at first because nothing has been scheduled yet.
  const { _id } = await boost();
  await visitor.practise("practice/One-Step-Equations-practice", [true, true, true, true, true]);
  // Reaching the goal has set a next time that still lies ahead, so nothing is offered for now.
  expect(await boost()).toBeUndefined();
  expect(
    await visitor.ask(`submit/test/${(await visitor.ask(`start/test/${_id}`, {})).testScore._id}`, {}),
  ).toHaveProperty("schedule.nextTime");
});

test("reviews are overdue, due today or to come by the learner's calendar", async () => {
  await visitor.signIn("dora");
  const timezone = new Date().getTimezoneOffset();
  // Without `getAll`, the review to come would be missing from the list.
  const path = `get/spacedPractices/today?getAll=true&timezone=${timezone}`;
  const { spacedPractices } = await visitor.ask<{ spacedPractices: DueSpacedPractice[] }>(path);
  const states = spacedPractices.map(({ attendedConcepts, today, future }) => [
    attendedConcepts![0]!.name,
    today ? "today" : future ? "to come" : "overdue",
  ]);
  expect(Object.fromEntries(states)).toEqual({
    "One-Step Equations": "overdue",
    "States of Matter": "overdue",
    Photosynthesis: "today",
    "Pythagorean Theorem": "to come",
  });
});
