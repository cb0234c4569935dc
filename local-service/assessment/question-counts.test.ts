/*
 * Tests the question counts for the quiz picker and the scores by collection, through requests to
 * a local service. The first test asks as a guest and again after signing in; the second asks
 * about one concept within two collections.
 */
import { expect, test } from "vitest";
import { questionsByConcept, questionsIn } from "../../src/assessment/authored/quiz-questions.ts";
import { useLocalService } from "../../tests/setup/visitor.ts";
import { sampleQuestions } from "../samples/questions.ts";

const { visitor } = useLocalService({ allBranches: true });
const counts = "browse/info/question/counts";

test("the picker of a quiz learns of the questions that quizzes take, the member's own among them", async () => {
  const ben = visitor();
  const { questionsCount } = await ben.ask(
    `${counts}/collection/elementary-math-grade-3?privateQuestionsCount=true`,
  );
  expect(questionsByConcept(questionsCount)).toEqual({ "MAT.EM3.110": 2 });

  const { encodedIDs } = sampleQuestions.find(
    ({ record }) => record.questionType?.name === "true-false",
  )!.record;
  const path = `${counts}/${encodedIDs}?privateQuestionsCount=true`;
  // The same request is sent before and after signing in, so the difference comes from the
  // member's own questions.
  const [before] = (await ben.ask(path)).questionsCount;
  await ben.signIn("ben");
  const [after] = (await ben.ask(path)).questionsCount;
  expect(questionsIn(after)).toBeGreaterThan(questionsIn(before));
});

test("what a learner did in a subject counts in the collection that stands for it", async () => {
  const dora = visitor();
  await dora.signIn("dora");
  const points = async (handle: string) =>
    (await dora.ask(`get/info/pointsAndAwards/concepts/my?eids=MAT.ALG.210&collectionHandle=${handle}`))
      .pointsAndAwards;
  expect(await points("algebra")).toHaveProperty(["MAT.ALG.210"]);
  // Work that doesn't count in a collection gives an empty result, not an error.
  expect(await points("ready-for-algebra")).toEqual({});
});
