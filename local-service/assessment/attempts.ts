import { Hono } from "hono";
import type { Policy, TestScore } from "../../src/assessment/records.ts";
import type { StartedTest, SubmittedTest } from "../../src/assessment/tests.ts";
import type { Attempt, HandedIn } from "../attempts/attempt.ts";
import type { ServiceContext } from "../context.ts";
import { learnerOf, signedIn } from "../members/session.ts";
import { errors, failure, success } from "../replies.ts";
import { encoded } from "./encoded.ts";
import { shownInAttempt } from "./question.ts";
import { testRecord } from "./tests.ts";

/** An attempt begins, and it ends. */
export const attempts = new Hono<ServiceContext>()
  .post("/start/test/:test{.+}", (context) => {
    const { service, form } = context.var;
    const test = service.tests.find(context.req.param("test"));
    if (!test?.questions.length) {
      return failure(context, errors.notFound, "This practice or quiz is not available.");
    }
    if (test.type === "quiz" && !signedIn(context)) {
      return failure(context, errors.notSignedIn, "Please sign in to take a quiz.");
    }
    const policies: Policy[] = form.policies ? JSON.parse(form.policies) : [];
    const anew = form.restartActivity === "true";
    const attempt = service.attempts.start(test, learnerOf(context), policies, anew);
    const testScore = scoreRecord(attempt);
    // The phone app takes all questions along, so that it needs no network until the end.
    if (form.instanceBundle === "true" && !attempt.isAdaptive) {
      for (const [index, submission] of testScore.submissions!.entries()) {
        const served = attempt.questionAt(index + 1)!;
        submission.object = shownInAttempt(attempt, index + 1, served, true);
      }
    }
    return success(context, { test: testRecord(test), testScore } satisfies StartedTest);
  })
  .post("/submit/test/:attempt", (context) => {
    const attempt = context.var.service.attempts.find(context.req.param("attempt"));
    if (!attempt) return failure(context, errors.notFound, "This attempt is not available.");
    const record = encoded<{ submissions?: HandedIn[] }>(context.var.form.testScoreEnc);
    for (const submission of record?.submissions ?? []) {
      if (submission.userInput !== undefined) attempt.answer(submission);
    }
    attempt.submittedAt ??= new Date();
    return success(context, { testScore: scoreRecord(attempt) } satisfies SubmittedTest);
  });

export function scoreRecord(attempt: Attempt): TestScore {
  const { questionsCount } = attempt;
  // One entry for each question to come, so that the device has where to write its answers.
  const open = Array.from({ length: questionsCount }, (_, index) => ({ sequence: index + 1 }));
  return {
    _id: attempt.id,
    attemptNum: attempt.number,
    score: attempt.correctAnswers,
    questionsCount,
    nextSequence: attempt.nextSequence,
    policies: attempt.policies,
    streak: attempt.streak,
    topStreak: attempt.topStreak,
    submissions: [...attempt.submissions, ...open.slice(attempt.submissions.length)],
    pointsAndAwards: attempt.progress,
  };
}
