/*
 * Checks through requests to a local service when an attempt starts to count in what is reported
 * about a test. Each case gets a fresh visitor, starts a test, and compares the reported standing
 * at different stages or for different collections. The small helpers ask again on every call,
 * because the standing changes in between.
 */
import { beforeEach, expect, test } from "vitest";
import { adaptive, useLocalService } from "../../tests/setup/visitor.ts";

const local = useLocalService();
let visitor: ReturnType<typeof local.visitor>;

beforeEach(() => {
  visitor = local.visitor();
});

test("a practice that was only looked at has no attempt to report on", async () => {
  const practice = "practice/Linear-Equations-practice";
  const info = async () => (await visitor.ask(`get/info/test/${practice}`)).test;
  const { testScore } = await visitor.ask(`start/test/${practice}`, adaptive);
  // Serving a question gives the attempt a place without an answer, which isn't enough for it to
  // count as taken.
  await visitor.question(testScore, 1);
  expect(await info()).toMatchObject({ attempts: null, attemptsCount: 0, goal: 10 });
  expect(await info()).not.toHaveProperty("pointsAndAwards");

  const { _id } = await visitor.practise(practice, [true]);
  expect(await info()).toMatchObject({ attempts: [_id], pointsAndAwards: { testScoreID: _id } });
});

test("a quiz that was handed in without an answer is reported, and counts as a try", async () => {
  await visitor.signIn("gwen");
  const quiz = "quiz/Lines-and-Slopes/ben";
  const { test, testScore } = await visitor.ask(`start/test/${quiz}`, {});
  const summary = async () =>
    (await visitor.ask(`get/summary/testScores/concepts/my?testID=${test._id}`)).summary;
  // The quiz is still open and the learner's own, so it is left out of the tries.
  expect(await summary()).toEqual({});
  await visitor.ask(`submit/test/${testScore._id}`, {});
  // A quiz gets all its questions when it begins, so handing it in untouched leaves ten without an
  // answer.
  expect(await summary()).toMatchObject({ latestScore: { _id: testScore._id, score: 0, skipped: 10 } });
  expect((await visitor.ask(`get/info/test/${quiz}`)).test).toMatchObject({ attemptsCount: 1 });
});

test("inside a collection, a concept has an attempt and a successor of its own", async () => {
  const practice = "practice/Area-of-Triangles-practice";
  const info = async (collection: string) => {
    const query = `nextPractice=true&collectionHandle=${collection}`;
    return (await visitor.ask(`get/info/test/${practice}?${query}`)).test;
  };
  const form = { ...adaptive, collectionHandle: "geometry-in-order" };
  const { testScore } = await visitor.ask(`start/test/${practice}`, form);
  // The inner call runs first: it fetches question 1, whose answer then goes along with the
  // request for question 2.
  await visitor.question(testScore, 2, visitor.answerTo(await visitor.question(testScore, 1)));

  const inside = await info("geometry-in-order");
  expect(inside).toMatchObject({
    conceptCollection: { title: "Area of Triangles" },
    pointsAndAwards: { correctAnswers: 1 },
    nextPractice: { encodedIDs: ["MAT.GEO.120"], collectionHandle: "geometry-in-order" },
  });
  expect(await info("")).not.toHaveProperty("pointsAndAwards");
});
