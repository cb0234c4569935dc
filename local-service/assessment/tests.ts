import { type Context, Hono } from "hono";
import type { TestInfo } from "../../src/assessment/attempts/tests.ts";
import type { QuestionInstance, Test as TestRecord } from "../../src/assessment/records.ts";
import type { ServiceContext } from "../context.ts";
import { learnerOf, signedIn } from "../members/session.ts";
import type { Test } from "../practices/test.ts";
import { errors, refuse, success } from "../replies.ts";
import { nextPracticeOf, placeInCollection } from "./next-practice.ts";
import { shownInAttempt, testRecord } from "./records.ts";
import { scheduleOf } from "./scores.ts";

/** What somebody needs to know of a practice or quiz before taking it. */
export const tests = new Hono<ServiceContext>().get("/get/info/test/:test{.+}", (context) => {
  const test = context.var.service.tests.find(context.req.param("test"));
  if (!test) return refuse(context, errors.notFound);
  // Some callers read the flag in the test's record, others beside it.
  const userLogin = asks(context, "checkUserLogin") && { userLogin: signedIn(context) !== undefined };
  return success(context, {
    test: { ...testRecord(test), ...standingOf(context, test), ...userLogin },
    ...userLogin,
    ...scheduleOf(context, test),
  } satisfies TestInfo);
});

/** Whether a flag of the request is set; callers send "true" or "True". */
function asks(context: Context<ServiceContext>, flag: string): boolean {
  return context.req.query(flag)?.toLowerCase() === "true";
}

/** Where the learner stands with the test, as far as the request wants to know. */
function standingOf(context: Context<ServiceContext>, test: Test): Partial<TestRecord> {
  const { service } = context.var;
  const collection = context.req.query("collectionHandle") ?? "";
  const begun = service.attempts.of(learnerOf(context), test);
  const attempts = begun.filter(({ isOpenQuiz }) => !isOpenQuiz);
  const taken = attempts.filter(({ isTaken }) => isTaken);
  const record: Partial<TestRecord> = {
    // Services don't write empty lists.
    attempts: taken.length > 0 ? taken.map(({ id }) => id) : undefined,
    attemptsCount: taken.length,
    ...(attempts.length < begun.length && { goesOn: true }),
    availableQuestionsCount: test.questions.length,
    ...placeInCollection(context.var.service.collections, test, collection),
    ...(asks(context, "checkFreeAttempts") && { freeAttempts: !test.isForMembers }),
    ...(asks(context, "nextPractice") && nextPracticeOf(context, test)),
  };
  if (asks(context, "includeItems")) record.items = test.questions.map(({ id }) => ({ id }));
  if (asks(context, "getNextItem")) Object.assign(record, nextItemOf(context, test, collection));
  const latest = service.attempts
    .of(learnerOf(context), test)
    .find((attempt) => !attempt.attemptType && service.collections.counts(attempt.collection, collection));
  if (latest?.isAdaptive) {
    // Pages take progress as a sign that there is an attempt to report on.
    if (latest.isTaken) record.pointsAndAwards = latest.progress;
    record.availableQuestionsCount = latest.questionsLeft;
  }
  return record;
}

/** The practice widget shows the next question at once, as long as the goal isn't reached. */
function nextItemOf(context: Context<ServiceContext>, test: Test, collection: string): Partial<TestRecord> {
  if (test.isForMembers && !signedIn(context)) return {};
  const adaptive = [{ name: "adaptive", value: true }];
  const attempt = context.var.service.attempts.start(test, learnerOf(context), adaptive, { collection });
  const sequence = attempt.nextSequence;
  const served = attempt.progress.status === 0 && attempt.questionAt(sequence);
  if (!served) return {};
  const shown = shownInAttempt(attempt, sequence, served, { evalData: true });
  return { nextItem: { ...shown, sequence } satisfies QuestionInstance };
}
