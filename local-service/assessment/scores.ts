import { type Context, Hono } from "hono";
import type { AttemptStatistics, Submission, TestScore } from "../../src/assessment/records.ts";
import type { ScoredAttempt, TestSummary } from "../../src/assessment/test-scores.ts";
import type { Attempt } from "../attempts/attempt.ts";
import type { ServiceContext } from "../context.ts";
import { learnerOf } from "../members/session.ts";
import type { Test } from "../practices/test.ts";
import { instanceOf, type ServedQuestion } from "../questions/served.ts";
import { errors, failure, success } from "../replies.ts";
import { scoreRecord, testRecord } from "./records.ts";

/** What became of the attempts of whoever asks. */
export const scores = new Hono<ServiceContext>()
  .get("/get/detail/testScore/:attempt", (context) => {
    const attempt = context.var.service.attempts.find(context.req.param("attempt"));
    return attempt ? reply(context, attempt) : failure(context, errors.notFound, "There is no such attempt.");
  })
  .get("/get/detail/testscore/concepts/my", (context) => {
    const offset = Number(context.req.query("scoreOffset")) || 1;
    const attempt = attemptsAsked(context)[offset - 1];
    return attempt ? reply(context, attempt) : failure(context, errors.notFound, "There is no attempt yet.");
  })
  .get("/get/summary/testScores/concepts/my", (context) => {
    const attempts = attemptsAsked(context);
    const highest = attempts.toSorted((one, other) => shareOf(other) - shareOf(one))[0];
    const latest = attempts[0];
    return success(context, {
      summary: {
        ...(latest && { latestScore: { ...scoreRecord(latest), testID: latest.test.id } }),
        ...(highest && { highestScore: { ...scoreRecord(highest), testID: highest.test.id } }),
      },
      ...(latest && scheduleOf(context, latest.test)),
    } satisfies TestSummary);
  })
  .get("/get/info/testScores/my/test/:test{.+}", (context) => {
    const { service } = context.var;
    const test = service.tests.find(context.req.param("test"));
    const attempts = test
      ? service.attempts.of(learnerOf(context), test).filter(({ isAnswered }) => isAnswered)
      : [];
    const shown = attempts.slice(0, Number(context.req.query("pageSize")) || 10);
    return success(context, { testScores: shown.map(scoreRecord), total: attempts.length });
  });

function reply(context: Context<ServiceContext>, attempt: Attempt): Response {
  const { service } = context.var;
  const next = service.tests.after(attempt.test);
  const earlier = service.attempts
    .of(attempt.learner, attempt.test)
    .filter(({ number }) => number < attempt.number);
  const testScore: TestScore = {
    ...scoreRecord(attempt),
    submissions: attempt.submissions.map(reviewed),
    test: testRecord(attempt.test),
    ...(next && { nextPractice: testRecord(next) }),
    statistics: statisticsOf(attempt, earlier),
  };
  return success(context, { testScore, ...scheduleOf(context, attempt.test) } satisfies ScoredAttempt);
}

export function scheduleOf(context: Context<ServiceContext>, test: Test) {
  const spacedSchedule = context.var.service.reviews.scheduleOf(learnerOf(context), test.encodedIDs[0]!);
  return spacedSchedule && { spacedSchedule };
}

/** The attempts at the test that is asked for, or at those of a concept. */
function attemptsAsked(context: Context<ServiceContext>): Attempt[] {
  const { testID, eids } = context.req.query();
  return context.var.service.attempts
    .of(learnerOf(context))
    .filter(({ isAnswered }) => isAnswered)
    .filter(({ test }) => {
      if (testID) return test.id === testID;
      return test.type === "practice" && eids?.split(",").includes(test.encodedIDs[0]!);
    });
}

function shareOf({ correctAnswers, questionsCount }: Attempt): number {
  return correctAnswers / questionsCount;
}

/** A review reads better with the options themselves than with their letters. */
function reviewed({ served, ...submission }: Submission & { served: ServedQuestion }): Submission {
  const options = served.prepared.shown.responseObjects ?? [];
  const inWords = (answer: unknown) =>
    Array.isArray(answer)
      ? answer.map((entry) => options.find(({ optionKey }) => optionKey === entry)?.displayText ?? entry)
      : answer;
  return {
    ...submission,
    userAnswer: inWords(submission.userAnswer),
    correctAnswer: inWords(submission.correctAnswer),
    questionInstance: instanceOf(served, { evalData: false }),
  };
}

function statisticsOf(attempt: Attempt, earlier: Attempt[]): AttemptStatistics {
  const rightOf = ({ submissions }: Attempt, level: string) =>
    submissions.filter((submission) => submission.correct && submission.level === level).length;
  const more = (level: string) =>
    Math.max(0, rightOf(attempt, level) - Math.max(0, ...earlier.map((other) => rightOf(other, level))));
  return {
    highestStreak: attempt.topStreak > Math.max(1, ...earlier.map(({ topStreak }) => topStreak)),
    highestScore:
      attempt.correctAnswers > Math.max(0, ...earlier.map(({ correctAnswers }) => correctAnswers)),
    increasedQuestionLevels: { medium: more("medium"), hard: more("hard") },
  };
}
