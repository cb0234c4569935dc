/*
 * Starts attempts at practices and quizzes, and closes them with the answers handed in at the end.
 * A start passes the checks on the test and the learner, gets its attempt from the service, and
 * goes out as a score record with additions for timed, diagnostic and bundled attempts. A
 * submission finds the attempt again, feeds it the recorded answers and then ends it.
 */
import { type Context, Hono } from "hono";
import type { DiagnosticReport } from "../../src/assessment/attempts/diagnostic.ts";
import type { StartedTest, SubmittedTest } from "../../src/assessment/attempts/tests.ts";
import { getPolicyValue } from "../../src/assessment/grading/policies.ts";
import type { Policy } from "../../src/assessment/records.ts";
import type { HandedIn } from "../attempts/attempt.ts";
import type { ServiceContext } from "../context.ts";
import { encoded } from "../encoded.ts";
import { learnerOf, signedIn } from "../members/session.ts";
import type { Test } from "../practices/test.ts";
import { errors, refuse, success } from "../replies.ts";
import { attemptAsked } from "./attempt-asked.ts";
import { scoreRecord, shownInAttempt, testRecord } from "./records.ts";

/** An attempt begins, and it ends. */
export const attempts = new Hono<ServiceContext>()
  .post("/start/test/:test{.+}", (context) => {
    const { service, form } = context.var;
    // The pattern in the address takes the rest of the path, so a handle may contain slashes.
    const test = service.tests.find(context.req.param("test"));
    if (!test?.questions.length) return refuse(context, errors.notFound);
    if (test.type === "quiz" && !signedIn(context)) return refuse(context, errors.notSignedIn);
    if (test.isForMembers && !signedIn(context)) return refuse(context, errors.guestAttemptsUsedUp);
    const isPreview = form.preview === "true";
    // A preview skips the limit on tries, but not the sign-in checks above.
    if (!isPreview && isUsedUp(context, test)) return refuse(context, errors.attemptsUsedUp);

    const policies: Policy[] = form.policies ? JSON.parse(form.policies) : [];
    const attempt = isPreview
      ? service.attempts.preview(test, learnerOf(context), policies)
      : service.attempts.start(test, learnerOf(context), policies, {
          anew: form.restartActivity === "true",
          collection: form.collectionHandle,
          attemptType: form.attemptType,
        });
    const testScore: StartedTest["testScore"] & { diagnosticReport?: DiagnosticReport } =
      scoreRecord(attempt);
    // The clock of a quiz that goes on has run meanwhile.
    const { secondsLeft } = attempt;
    if (secondsLeft) {
      // The entry is replaced, not added, so just one limit goes out: a quiz of 600 seconds with
      // 240 left is sent as 240.
      const others = attempt.policies.filter(({ name }) => name !== "timelimit");
      testScore.policies = [...others, { name: "timelimit", value: secondsLeft }];
    }
    if (test.type === "diagnostic practice") testScore.diagnosticReport = service.diagnostics.report(attempt);
    // The phone app takes all questions along, so that it needs no network until the end.
    if (form.instanceBundle === "true" && !attempt.isAdaptive) {
      for (const submission of testScore.submissions!) {
        const served = attempt.questionAt(submission.sequence!)!;
        submission.object = shownInAttempt(attempt, submission.sequence!, served, { evalData: true });
      }
    }
    return success(context, { test: testRecord(test), testScore } satisfies StartedTest);
  })
  .post("/submit/test/:attempt", (context) => {
    const { service, form } = context.var;
    const attempt = attemptAsked(context);
    if (attempt instanceof Response) return attempt;
    const recorded = encoded<{ submissions?: HandedIn[] }>(form.testScoreEnc);
    // Questions without an answer are dropped, and a record that decodes to nothing gives an empty
    // list, so the attempt still ends.
    const answers = (recorded?.submissions ?? []).filter(({ userInput }) => userInput !== undefined);
    // The filter does the handing in: each answer goes to the attempt, and those that come too
    // late are counted. This has to happen before the attempt is submitted.
    const lateAnswers = answers.filter((answer) => attempt.answer(answer) === "too late").length;
    attempt.submit();
    const isBoost = attempt.test.type === "spaced practice";
    // For other types this is false, and spreading false below adds no field.
    const schedule = isBoost && service.reviews.scheduleOf(attempt.learner, attempt.test.encodedIDs[0]!);
    return success(context, {
      testScore: { ...scoreRecord(attempt), test: testRecord(attempt.test) },
      ...(schedule && { schedule }),
      ...(lateAnswers > 0 && { lateAnswers }),
    } satisfies SubmittedTest);
  });

/** A teacher may allow only so many tries; 0 sets no limit. */
function isUsedUp(context: Context<ServiceContext>, test: Test): boolean {
  // A value that isn't a number becomes NaN, which is not above 0, so it sets no limit either.
  const limit = Number(getPolicyValue({ policies: test.policies, policy_name: "noofattempts" }));
  const attempts = context.var.service.attempts.of(learnerOf(context), test);
  // An open quiz doesn't count, since it can be gone on with: under a limit of 2, one finished and
  // one open attempt count as 1.
  return limit > 0 && attempts.filter(({ isOpenQuiz }) => !isOpenQuiz).length >= limit;
}
