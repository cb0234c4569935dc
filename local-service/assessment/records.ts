/*
 * Turns the service's own tests and attempts into the records that clients get, and joins a served
 * question with the state of its attempt. The functions only read what they are given and build
 * new objects, with optional fields left out rather than sent empty. Quantities such as the goal,
 * the score or the questions left are taken afresh on each call, so a record shows the moment at
 * which it was made.
 */
import type {
  QuestionInstance,
  Submission,
  Test as TestRecord,
  TestScore,
} from "../../src/assessment/records.ts";
import { type Attempt, goalOf } from "../attempts/attempt.ts";
import type { Test } from "../practices/test.ts";
import { instanceOf, type ServedQuestion } from "../questions/served.ts";

// What the service tells of its tests, attempts and questions.

export function testRecord(test: Test): TestRecord {
  return {
    _id: test.id,
    artifactID: test.id,
    title: test.title,
    handle: test.handle,
    handlelc: test.handle.toLowerCase(),
    testType: { name: test.type },
    encodedIDs: test.encodedIDs,
    owner: { login: test.owner },
    questionsCount: test.questions.length,
    goal: goalOf(test.questions.length),
    policies: test.policies,
    wrongQTimeSpent: 45,
    eta: 600,
  };
}

export function scoreRecord(attempt: Attempt): TestScore {
  const { questionsCount, startedAt, submittedAt, submissions, isAdaptive, collection, attemptType } =
    attempt;
  // One entry for each question to come, so that the device has where to write its answers.
  const toCome = Array.from({ length: questionsCount }, (_, index) => ({ sequence: index + 1 }));
  // Answers come first, then the empty entries: with 10 questions and 3 answers, `slice(3)` leaves
  // numbers 4 to 10, and the list has 10 entries again. This counts on the answers having been
  // given in order, without gaps. `updated` stays at the start time until the attempt is
  // submitted.
  return {
    _id: attempt.id,
    attemptNum: attempt.number,
    score: attempt.correctAnswers,
    questionsCount,
    nextSequence: attempt.nextSequence,
    policies: attempt.policies,
    streak: attempt.streak,
    topStreak: attempt.topStreak,
    theta: attempt.skill,
    duration: attempt.duration,
    created: startedAt.toISOString(),
    updated: (submittedAt ?? startedAt).toISOString(),
    ...(submittedAt && { submitted: true }),
    encodedIDs: attempt.test.encodedIDs,
    submissions: [...submissions.map(record), ...toCome.slice(submissions.length)],
    pointsAndAwards: attempt.progress,
    lmsReports: attempt.reportedTo.length > 0 ? [{ groupIDs: attempt.reportedTo }] : [],
    ...(attemptType && { attemptType }),
    ...(collection && { collectionHandle: collection }),
    ...(isAdaptive && { availableQuestionsCount: attempt.questionsLeft }),
  };
}

/**
 * Takes the served question out of the copy that is sent, as it is the service's own object and no
 * part of the record.
 */
function record({ served, ...submission }: Submission & { served: ServedQuestion }): Submission {
  return submission;
}

/**
 * A question, with where its learner stands in the attempt. Unless the request says otherwise, the solution comes along
 * if the test shows it.
 */
export function shownInAttempt(
  attempt: Attempt,
  sequence: number,
  served: ServedQuestion,
  {
    evalData,
    solution = attempt.policy("enable_solution") === true,
  }: { evalData: boolean; solution?: boolean },
): QuestionInstance {
  // Undefined for a question not yet answered.
  const earlier = attempt.submissions.find((submission) => submission.sequence === sequence);
  return {
    ...instanceOf(served, { evalData, solution }),
    irtData: { theta: attempt.skill },
    ...(attempt.isAdaptive && {
      pointsAndAwards: attempt.progress,
      availableQuestionsCount: attempt.questionsLeft,
    }),
    ...(earlier?.userInput !== undefined && { lastUserInput: earlier.userInput }),
  };
}
