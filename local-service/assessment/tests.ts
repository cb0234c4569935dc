import { Hono } from "hono";
import type { QuestionInstance, Test as TestRecord } from "../../src/assessment/records.ts";
import type { TestInfo } from "../../src/assessment/tests.ts";
import type { ServiceContext } from "../context.ts";
import { learnerOf, signedIn } from "../members/session.ts";
import type { Test } from "../practices/samples.ts";
import { errors, failure, success } from "../replies.ts";
import { shownInAttempt } from "./question.ts";

/** What is known of practices and quizzes before anybody takes them. */
export const tests = new Hono<ServiceContext>().get("/get/info/test/:test{.+}", (context) => {
  const { service } = context.var;
  const test = service.tests.find(context.req.param("test"));
  if (!test) return failure(context, errors.notFound, "This practice or quiz is not available.");

  const asked = (name: string) => /^true$/i.test(context.req.query(name) ?? "");
  const record: TestRecord = testRecord(test);
  if (asked("includeItems")) record.items = test.questions.map(({ id }) => ({ id }));
  if (asked("getNextItem") || asked("pointsAndAwards")) {
    const attempt = service.attempts.start(test, learnerOf(context), [{ name: "adaptive", value: true }]);
    if (asked("pointsAndAwards")) record.pointsAndAwards = attempt.progress;
    const sequence = attempt.nextSequence;
    const served = asked("getNextItem") && attempt.progress.status === 0 && attempt.questionAt(sequence);
    if (served) {
      const item: QuestionInstance = { ...shownInAttempt(attempt, sequence, served, true), sequence };
      record.nextItem = item;
      record.availableQuestionsCount = item.availableQuestionsCount;
    }
  }
  // Some callers read the flag in the test's record, others beside it.
  const userLogin = asked("checkUserLogin") && { userLogin: signedIn(context) !== undefined };
  return success(context, { test: { ...record, ...userLogin }, ...userLogin } satisfies TestInfo);
});

export function testRecord(test: Test): TestRecord {
  return {
    _id: test.id,
    artifactID: test.id,
    title: test.title,
    handle: test.handle,
    testType: { name: test.type },
    encodedIDs: test.encodedIDs,
    owner: { login: test.owner },
    questionsCount: test.questions.length,
    policies: test.policies,
    wrongQTimeSpent: 45,
  };
}
