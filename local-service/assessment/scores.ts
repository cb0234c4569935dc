/*
 * Answers requests for the results of attempts: one in full, the latest and best together, or a
 * list of tries. Each route first settles whose attempts are meant and ends early when that leads
 * nowhere. The tries then come from one filter, latest first, and both the full reply and the
 * short summaries take their numbering from positions in that list. Nothing is kept here between
 * requests; attempts, tests and members come from the service in the context.
 */
import { type Context, Hono } from "hono";
import type { ScoredAttempt, TestSummary } from "../../src/assessment/attempts/index.ts";
import type { TestScore } from "../../src/assessment/records.ts";
import type { Attempt } from "../attempts/attempt.ts";
import type { ServiceContext } from "../context.ts";
import { maySee } from "../members/access.ts";
import { learnerOf } from "../members/session.ts";
import type { Test } from "../practices/test.ts";
import { errors, failure, refuse, success } from "../replies.ts";
import { findConcept } from "../samples/concepts.ts";
import { attemptAsked } from "./attempt-asked.ts";
import { nextPracticeOf } from "./next-practice.ts";
import { scoreRecord, testRecord } from "./records.ts";
import { reportOf } from "./report.ts";

/** What became of the attempts of whoever asks, or of a student or child of theirs. */
export const scores = new Hono<ServiceContext>()
  .get("/get/detail/testScore/:attempt", (context) => {
    const attempt = attemptAsked(context, maySee);
    return attempt instanceof Response ? attempt : reply(context, attempt);
  })
  .get("/get/detail/testscore/concepts/my", (context) => {
    const learner = learnerAsked(context);
    if (!learner) return refuse(context, errors.notSignedIn);
    // Counts from 1 at the latest attempt, so 3 reads index 2, the third latest. A missing, zero
    // or unreadable offset means 1; one beyond the list ends in the failure below.
    const offset = Number(context.req.query("scoreOffset")) || 1;
    const attempt = attemptsAsked(context, learner)[offset - 1];
    return attempt ? reply(context, attempt) : failure(context, errors.notFound, "There is no attempt yet.");
  })
  .get("/get/summary/testScores/concepts/my", (context) => {
    const learner = learnerAsked(context);
    if (!learner) return refuse(context, errors.notSignedIn);
    const attempts = attemptsAsked(context, learner);
    const [latest] = attempts;
    const highest = bestOf(attempts);
    // Having no attempts still succeeds, with an empty summary, whereas the detail route above
    // reports a failure.
    if (!latest || !highest) return success(context, { summary: {} } satisfies TestSummary);
    return success(context, {
      summary: {
        latestScore: summaryOf(context, latest),
        highestScore: summaryOf(context, highest),
        test: testRecord(latest.test),
        encodedIDs: latest.test.encodedIDs.map((encodedID) => ({
          encodedID,
          name: findConcept(encodedID)?.name ?? "",
        })),
      },
      ...scheduleOf(context, latest.test, learner),
    } satisfies TestSummary);
  })
  .get("/get/info/testScores/my/test/:test{.+}", (context) => {
    const learner = learnerAsked(context);
    if (!learner) return refuse(context, errors.notSignedIn);
    const attempts = triesAt(context, learner, testNamed(context, context.req.param("test")));
    // Only the list is cut to the page, 10 without a usable size; the total and the best score
    // cover all tries.
    const shown = attempts.slice(0, Number(context.req.query("pageSize")) || 10);
    const best = bestOf(attempts);
    return success(context, {
      testScores: shown.map((attempt) => summaryOf(context, attempt)),
      total: attempts.length,
      ...(best && context.req.query("includeHighest") && { highestScore: summaryOf(context, best) }),
      // The pages expect this spelling, without an "s".
      ...(best?.isAdaptive && context.req.query("includePandA") && { pointAndAwards: best.progress }),
    });
  });

/** Whose attempts the request is about; nobody's when they don't concern whoever asks. */
function learnerAsked(context: Context<ServiceContext>): string | undefined {
  const { studentID, impersonateMemberID } = context.req.query();
  const id = studentID || impersonateMemberID;
  if (!id) return learnerOf(context);
  const student = context.var.service.members.withId(id);
  // An unknown id and a member whom the asker may not see both give undefined, so the routes
  // refuse them alike, as not signed in.
  return student && maySee(context, student.login) ? student.login : undefined;
}

function reply(context: Context<ServiceContext>, attempt: Attempt): Response {
  const { service } = context.var;
  const { test, learner } = attempt;
  const student = service.members.find(learner);
  const tries = triesAt(context, learner, test);
  // With five tries and this one at index 1, the offset is 2 and the slice below passes on the
  // three older ones. An attempt outside the list gives 0, which keeps the offset out of the
  // reply.
  const scoreOffset = tries.indexOf(attempt) + 1;
  const testScore: TestScore = {
    ...summaryOf(context, attempt),
    ...reportOf(attempt, tries.slice(scoreOffset)),
    ...nextPracticeOf(context, test),
    ...(student && {
      studentID: student.id,
      student: { id: student.id, firstName: student.firstName, lastName: student.lastName },
    }),
  };
  return success(context, {
    testScore,
    ...(scoreOffset > 0 && { scoreOffset }),
    ...scheduleOf(context, test, learner),
  } satisfies ScoredAttempt);
}

export function scheduleOf(context: Context<ServiceContext>, test: Test, learner = learnerOf(context)) {
  // Reviews are looked up by the test's first concept alone. Without a schedule, callers spread
  // the result and no field is added.
  const spacedSchedule = context.var.service.reviews.scheduleOf(learner, test.encodedIDs[0]!);
  return spacedSchedule && { spacedSchedule };
}

/** Where its author has deleted a test, the attempts at it are still there. */
const testNamed = (context: Context<ServiceContext>, name: string): Pick<Test, "id"> =>
  context.var.service.tests.find(name) ?? { id: name };

/** The attempts at the test that is asked for, or at those of a concept. */
function attemptsAsked(context: Context<ServiceContext>, learner: string): Attempt[] {
  // A test id wins over concepts, and of several concepts separated by commas just the first
  // counts.
  const { testID, eids } = context.req.query();
  const test = testID
    ? testNamed(context, testID)
    : context.var.service.tests.ofConcept(eids?.split(",")[0] ?? "");
  return test ? triesAt(context, learner, test) : [];
}

/**
 * The learner's attempts that count, the latest first. A quiz that the learner can still go on with isn't among their own;
 * their teacher sees it.
 */
function triesAt(context: Context<ServiceContext>, learner: string, test: Pick<Test, "id">): Attempt[] {
  const isOwn = learner === learnerOf(context);
  return context.var.service.attempts
    .of(learner, test)
    .filter(({ isTaken, isOpenQuiz }) => isTaken && !(isOwn && isOpenQuiz));
}

/** An attempt, with its place among those that count: pages turn from one to the next by that number. */
function summaryOf(context: Context<ServiceContext>, attempt: Attempt): TestScore {
  const tries = triesAt(context, attempt.learner, attempt.test);
  // Numbers run opposite to the offset: of five tries the latest, at place 0, is number 5 and the
  // oldest number 1.
  const place = tries.indexOf(attempt);
  const { attempts } = context.var.service;
  const goesOn = attempts.of(learnerOf(context), attempt.test).some(({ isOpenQuiz }) => isOpenQuiz);
  return {
    ...scoreRecord(attempt),
    ...(place >= 0 && { attemptNum: tries.length - place }),
    testID: attempt.test.id,
    test: { ...testRecord(attempt.test), ...(goesOn && { goesOn }) },
    skipped: attempt.submissions.filter(({ answered }) => !answered).length,
  };
}

function bestOf(attempts: Attempt[]): Attempt | undefined {
  const shareOf = ({ correctAnswers, questionsCount }: Attempt) => correctAnswers / questionsCount;
  // Sorts a copy, so the caller's list stays latest first. Since the sort is stable, the latest of
  // equal shares wins. 8 of 10 beats 12 of 20, and an empty list gives undefined.
  return attempts.toSorted((one, other) => shareOf(other) - shareOf(one))[0];
}
