/*
 * Checks who may read an attempt, how attempts are paged and summed up, and what a report says of
 * its answers. All three tests look at the attempts that the sample learner Dora has at one quiz,
 * so their numbers depend on the sample data. They find the quiz by its handle first, since its ID
 * is needed for every later request.
 */
import { expect, test } from "vitest";
import type { ScoredAttempt } from "../../src/assessment/attempts/index.ts";
import { useLocalService } from "../../tests/setup/visitor.ts";

const local = useLocalService();

const quiz = "get/info/test/quiz/Lines-and-Slopes/ben";
/**
 * Offsets count back from the latest attempt, which is number 1.
 */
const latestOf = "get/detail/testscore/concepts/my?scoreOffset=1";

test("an attempt is for its learner, their teachers and their parents", async () => {
  const dora = local.visitor();
  await dora.signIn("dora");
  const testID = (await dora.ask(quiz)).test._id;
  const { testScore } = await dora.ask<ScoredAttempt>(`${latestOf}&testID=${testID}`);
  expect(testScore).toMatchObject({ testID, attemptNum: 12, student: { firstName: "Dora" } });

  const byStudent = `${latestOf}&testID=${testID}&studentID=${testScore.studentID}`;
  const replies = [];
  // The first two may read Dora's attempt; the next two and the guest, who doesn't sign in, may
  // not.
  for (const login of ["ben", "emil", "ada", "cleo", undefined]) {
    const visitor = local.visitor();
    if (login) await visitor.signIn(login);
    // The same attempt by two ways, by student and by its own ID, so that neither lets in somebody
    // whom the other refuses.
    for (const path of [byStudent, `get/detail/testScore/${testScore._id}`]) {
      const reply = await visitor.ask(path);
      // A refusal is a bare number without `testScore`, so the number itself is noted.
      replies.push([login, reply.testScore?._id ?? reply]);
    }
    // Only the attempt's learner may add to it.
    for (const path of ["submit/test", "mark/spacedPractice/difficulty"])
      expect(await visitor.ask(`${path}/${testScore._id}`, {})).toBe(11009);
  }
  const { _id } = testScore;
  // Two entries for each visitor, in the order of the loops above.
  expect(replies).toEqual([
    ...[
      ["ben", _id],
      ["ben", _id],
      ["emil", _id],
      ["emil", _id],
    ],
    ...[
      ["ada", 11009],
      ["ada", 11009],
      ["cleo", 11009],
      ["cleo", 11009],
    ],
    ...[
      [undefined, 11009],
      [undefined, 11009],
    ],
  ]);
});

test("attempts are paged from the latest back, and the summary knows the best", async () => {
  const dora = local.visitor();
  await dora.signIn("dora");
  const testID = (await dora.ask(quiz)).test._id;
  const paged = await dora.ask<ScoredAttempt>(
    `get/detail/testscore/concepts/my?scoreOffset=5&testID=${testID}`,
  );
  // With 12 attempts, offset 1 is number 12, so offset 5 is number 8.
  expect(paged).toMatchObject({ scoreOffset: 5, testScore: { attemptNum: 8, score: 7, skipped: 0 } });
  const { summary } = await dora.ask(`get/summary/testScores/concepts/my?testID=${testID}`);
  // The empty object matches any second concept, but the list must have exactly two.
  expect(summary).toMatchObject({
    latestScore: { testID, attemptNum: 12 },
    highestScore: { score: 9 },
    test: { title: "Lines and Slopes" },
    encodedIDs: [{ encodedID: "MAT.ALG.210", name: "Slope of a Line" }, {}],
  });
});

test("answers can be read without the options that they were chosen from", async () => {
  const dora = local.visitor();
  await dora.signIn("dora");
  const testID = (await dora.ask(quiz)).test._id;
  const { testScore } = await dora.ask<ScoredAttempt>(`${latestOf}&testID=${testID}`);
  const choice = testScore.submissions!.find(
    ({ questionInstance }) => questionInstance?.questionTypeName === "multiple-choice",
  )!;
  expect(choice.questionInstance).not.toHaveProperty("responseObjects");
  // Fails if the answers still consist of option letters alone. As the pattern also matches empty
  // text, at least one answer must be there.
  expect([choice.userAnswer, choice.correctAnswer].flat().join("")).not.toMatch(/^[A-H]*$/);
});
