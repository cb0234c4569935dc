/*
 * These tests drive attempts at practices, quizzes and memory boosts through the service's own
 * requests, as a browser or the phone app would send them. Each test gets a fresh visitor, who
 * starts a test, asks for questions by their sequence number, answers them and hands the test in.
 * An answer travels with the request for the next question, or is posted by itself. A refusal
 * arrives as a bare status number instead of a reply, which is why some results are compared with
 * toBe. Two tests set the clock, and some reach into the service to change a test or plan a
 * refusal.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { StartedTest } from "../../src/assessment/attempts/tests.ts";
import type { QuestionInstance, Submission } from "../../src/assessment/records.ts";
import { adaptive, encode, useLocalService } from "../../tests/setup/visitor.ts";

const local = useLocalService();
let visitor: ReturnType<typeof local.visitor>;

beforeEach(() => {
  visitor = local.visitor();
});

const practice = "practice/Linear-Equations-practice";

test("an adaptive practice gets harder for a learner who answers right, and ends at its goal", async () => {
  const { testScore } = await visitor.ask(`start/test/${practice}`, adaptive);
  const levels = [];
  let shown = await visitor.question(testScore, 1);
  for (let sequence = 2; sequence <= 10; sequence++) {
    // The level is noted before the next question replaces this one, so the list covers questions
    // one to nine and leaves out the tenth.
    levels.push(shown.tags?.level);
    const previous = visitor.answerTo(shown);
    shown = await visitor.question(testScore, sequence, previous);
    // A repeated request brings the same question, and its answer isn't counted twice.
    expect(await visitor.question(testScore, sequence, previous)).toMatchObject({
      _id: shown._id,
      pointsAndAwards: { correctAnswers: sequence - 1, goal: 10, status: 0 },
      availableQuestionsCount: 31 - sequence,
    });
  }
  // By the numbers in level.ts, the skill starts at -0.7, nearest to easy at -1. Right answers
  // lift it to -0.487 and then -0.3, which is past the midpoint of -0.4, so the third question is
  // medium. After seven right answers it is about 0.92, past the midpoint of 0.8 between medium
  // and hard.
  expect(levels[0]).toBe("easy");
  expect(levels.at(-1)).toBe("hard");

  const { userInput } = visitor.answerTo(shown);
  // The tenth answer has no next question to travel with, so it is posted by itself, with the
  // input encoded as base64url.
  const last = { questionInstanceID: shown._id, userInputEnc: Buffer.from(userInput).toString("base64url") };
  expect(await visitor.ask(`submit/answer/${testScore._id}/10`, last)).toMatchObject({
    correct: true,
    streak: 10,
    pointsAndAwards: { correctAnswers: 10, status: 1 },
  });
  // Handing in an empty list takes nothing away: the ten answers that came before still make the
  // score.
  const ended = await visitor.ask(`submit/test/${testScore._id}`, {
    testScoreEnc: encode({ submissions: [] }),
  });
  expect(ended.testScore).toMatchObject({ score: 10, pointsAndAwards: { correctAnswers: 10, goal: 10 } });
});

test("a quiz takes the first answer to each question, posted or handed in, and none after its end", async () => {
  const quiz = "quiz/Lines-and-Slopes/ben";
  // A guest can't start this quiz, so the same request is made again after signing in.
  expect(await visitor.ask(`start/test/${quiz}`, {})).toBe(11009);
  await visitor.signIn();
  // The phone app takes all questions along and hands in all answers at once.
  const { testScore } = await visitor.ask(`start/test/${quiz}`, { instanceBundle: "true" });
  const places: Submission[] = testScore.submissions;
  expect(testScore.policies).toContainEqual({ name: "timelimit", value: 600 });
  // The quiz shows no solutions.
  expect(places.every(({ object }) => object?.evalData && !object.solution)).toBe(true);

  const [first, ...others] = places.map(({ object }) => object!);
  // Every post goes to the path of question 1, even for the later question below; the instance id
  // in the form says which question is meant.
  const post = (shown: QuestionInstance, userInput: string) =>
    visitor.ask(`submit/answer/${testScore._id}/1`, {
      questionInstanceID: shown._id,
      userInputEnc: Buffer.from(userInput).toString("base64url"),
    });
  // The same wrong answer may come twice and gets the same reply, but a different answer to that
  // question is refused.
  expect(await post(first!, '["no"]')).toMatchObject({ correct: false });
  expect(await post(first!, '["no"]')).toMatchObject({ correct: false });
  expect(await post(first!, '["yes"]')).toBe(14006);
  // Five answers are handed in, the first of them for the question that already has its wrong
  // answer. That one counts as late and the other four score, hence a score of 4 with 1 late
  // answer, both times.
  const submissions = [first!, ...others.slice(0, 4)].map((shown) => visitor.answerTo(shown));
  const handedIn = { testScoreEnc: encode({ submissions }) };
  // The reply may be lost, so that the attempt comes again.
  for (const _ of ["first", "again"]) {
    const reply = await visitor.ask(`submit/test/${testScore._id}`, handedIn);
    expect(reply).toMatchObject({ testScore: { score: 4 }, lateAnswers: 1 });
  }
  // This question was never answered, so the refusal comes from the end of the quiz and not from
  // an earlier answer.
  expect(await post(others[4]!, visitor.answerTo(others[4]!).userInput)).toBe(14006);
  expect(await visitor.question(testScore, 6)).toBe(14009);

  const report = await visitor.ask(`get/detail/testScore/${testScore._id}`);
  expect(report.testScore).toMatchObject({
    statistics: { highestScore: true },
    test: { title: "Lines and Slopes" },
  });
});

test("a small pool runs out, and says what else there is to learn with", async () => {
  const { testScore } = await visitor.ask("start/test/practice/Order-of-Operations-practice", adaptive);
  // The pool holds five questions, fewer than the goal of ten in the first test.
  expect(testScore.questionsCount).toBe(5);
  let shown = await visitor.question(testScore, 1);
  for (let sequence = 2; sequence <= 5; sequence++)
    shown = await visitor.question(testScore, sequence, visitor.answerTo(shown, false));
  // The count includes the question on show: four of the five are used up, which leaves 1. The
  // pool of thirty above counts the same way, with 31 - sequence.
  expect(shown.availableQuestionsCount).toBe(1);
  expect(await visitor.question(testScore, 6, visitor.answerTo(shown))).toBe(14009);
});

test("a guided practice brings earlier answers back, and grades what it gets", async () => {
  const { test: info } = await visitor.ask(
    "get/info/test/practice/First-Steps-in-Equations?includeItems=true",
  );
  // No start request comes first. Asking for an item by its id is enough to get an attempt, whose
  // id the question carries as testScoreID.
  const show = () =>
    visitor.ask<QuestionInstance>(`render/questionInstance/test/${info._id}/${info.items[2].id}`, {
      withSolution: "true",
    });
  const shown = await show();
  expect(shown).toMatchObject({ sequence: 3, itemSequence: 3 });
  expect(shown).not.toHaveProperty("lastUserInput");
  const { userInput } = visitor.answerTo(shown);
  const answer = {
    questionInstanceID: shown._id,
    userInputEnc: Buffer.from(userInput).toString("base64url"),
  };
  expect(await visitor.ask(`submit/answer/${shown.testScoreID}/3`, answer)).toMatchObject({ correct: true });
  // The earlier answer comes back as plain text, though it was sent encoded, and on the same
  // question instance.
  expect(await show()).toMatchObject({ _id: shown._id, lastUserInput: userInput });
});

test("what was learned to its goal is reviewed some days later", async () => {
  // Only Date is faked, so real timers still run for the requests. The clock stands still until a
  // test sets it.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-03-02T10:00:00Z") });
  try {
    await visitor.signIn();
    const { testScore } = await visitor.ask("start/test/practice/One-Step-Equations-practice", adaptive);
    let shown = await visitor.question(testScore, 1);
    for (let sequence = 2; sequence <= 5; sequence++)
      shown = await visitor.question(testScore, sequence, visitor.answerTo(shown));
    const { userInput } = visitor.answerTo(shown);
    await visitor.ask(`submit/answer/${testScore._id}/5`, {
      userInputEnc: Buffer.from(userInput).toString("base64url"),
    });
    await visitor.ask(`submit/test/${testScore._id}`, {});

    const due = () => visitor.ask("get/spacedPractice/prereqs/MAT.ALG.110");
    // The practice was learned a moment ago, and the first pause is one day, so nothing is due
    // yet.
    expect(await due()).toEqual({});
    // The day's pause ended at 10:00, so the concept has been due for an hour.
    vi.setSystemTime(new Date("2026-03-03T11:00:00Z"));
    const { spacedPractice } = await due();
    const boost = await visitor.ask(`start/test/${spacedPractice._id}`, {});
    expect(boost.testScore.questionsCount).toBe(3);
    await visitor.question(boost.testScore, 1);
    // The boost is handed in without an answer, hence q: 0. One boost that nobody marked counts as
    // normal and moves the schedule one step, from a pause of 1 day to one of 3: from March 3 to
    // March 6, at 11:00.
    const { schedule } = await visitor.ask(`submit/test/${boost.testScore._id}`, {});
    expect(schedule).toMatchObject({ nextTime: "2026-03-06T11:00:00.000Z", answerHistory: [{ q: 0 }] });
    expect(await due()).toEqual({});
  } finally {
    // Without this, later tests would keep the set date, even after a failure in this one.
    vi.useRealTimers();
  }
});

test("any refusal can be planned for paths whose ids are not known yet", async () => {
  // The planned refusal is used up by the first request that matches the pattern, so the second
  // request gets its question.
  local.service().answerNext("/assessment/api/render/*", { status: 14054 });
  const { testScore } = await visitor.ask(`start/test/${practice}`, adaptive);
  expect(await visitor.question(testScore, 1)).toBe(14054);
  expect(await visitor.question(testScore, 1)).toHaveProperty("stem");
});

test("whoever comes back goes on where the practice was left, guests too, and each with their own", async () => {
  const { testScore } = await visitor.ask(`start/test/${practice}`, adaptive);
  const first = await visitor.question(testScore, 1);
  await visitor.question(testScore, 2, visitor.answerTo(first, false));

  const again = await visitor.ask(`start/test/${practice}`, adaptive);
  // Question 2 was shown but not answered, so the practice goes on there and not at 3.
  expect(again.testScore).toMatchObject({ _id: testScore._id, nextSequence: 2 });
  const anew = await visitor.ask(`start/test/${practice}`, { ...adaptive, restartActivity: "true" });
  expect(anew.testScore).toMatchObject({ nextSequence: 1, attemptNum: 2 });
  await visitor.signIn();
  const member = await visitor.ask(`start/test/${practice}`, adaptive);
  // Attempts are numbered for each learner apart, so the member begins at 1 although the guest has
  // made two.
  expect(member.testScore).toMatchObject({ nextSequence: 1, attemptNum: 1 });
});

test("a quiz that was left goes on with the time that it has, counts once, and not before its end", async () => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-03-02T10:00:00Z") });
  try {
    await visitor.signIn("dora");
    const { tests } = local.service();
    const found = tests.find("quiz/Lines-and-Slopes/ben")!;
    // With a time limit of 0 the service works out a limit from the number of questions. The
    // thirteen attempts allowed leave this learner just one, as twelve are already counted.
    const limits = { timelimit: 0, noofattempts: 13, immediate_evaluation: false };
    const policies = Object.entries(limits).map(([name, value]) => ({ name, value }));
    tests.keep({ ...found, policies });
    const start = () => visitor.ask(`start/test/${found.id}`, {});
    // Collects the number of attempts, the number of the latest one in the summary, and whether a
    // quiz is still open, to show that both requests agree.
    const told = async () => {
      const { test: info } = await visitor.ask(`get/info/test/${found.id}`);
      const { summary } = await visitor.ask(`get/summary/testScores/concepts/my?testID=${found.id}`);
      return [info.attemptsCount, summary.latestScore.attemptNum, info.goesOn];
    };
    const timeLeft = ({ testScore }: StartedTest) =>
      testScore.policies!.find(({ name }) => name === "timelimit")!.value;

    const begun = await start();
    // Two minutes for each of its ten questions.
    expect(timeLeft(begun)).toBe(1200);
    const first = await visitor.question(begun.testScore, 1);
    const userInputEnc = Buffer.from(visitor.answerTo(first).userInput).toString("base64url");
    await visitor.ask(`submit/answer/${begun.testScore._id}/1`, { userInputEnc });
    vi.setSystemTime(new Date("2026-03-02T10:19:00Z"));
    const again = await start();
    expect(again.testScore).toMatchObject({ _id: begun.testScore._id, nextSequence: 2 });
    // Nineteen of the twenty minutes are gone, and coming back doesn't start the time again.
    expect(timeLeft(again)).toBe(60);
    expect(await told()).toEqual([12, 12, true]);

    // At exactly twenty minutes the quiz is over without being handed in. Only now does it count
    // as the thirteenth attempt, so another start is refused.
    vi.setSystemTime(new Date("2026-03-02T10:20:00Z"));
    expect(await told()).toEqual([13, 13, undefined]);
    expect(await start()).toBe(13026);
    // The report outlives the quiz.
    tests.remove(tests.find(found.id)!);
    const { summary } = await visitor.ask(`get/summary/testScores/concepts/my?testID=${found.id}`);
    // The one right answer posted before the time ran out still counts.
    expect(summary.latestScore).toMatchObject({ score: 1 });
  } finally {
    vi.useRealTimers();
  }
});

test("a quiz that shuffles its questions gives each learner an order of their own", async () => {
  const { tests } = local.service();
  const found = tests.find("quiz/Who-Eats-Whom/ben")!;
  tests.keep({ ...found, policies: [...found.policies, { name: "shuffle", value: true }] });
  const orders = new Set<string>();
  for (const login of ["ada", "ben", "dora"]) {
    await visitor.signIn(login);
    const { testScore } = await visitor.ask(`start/test/${found.id}`, {});
    // Equal orders would fall together in the set, so a size of three means that no two learners
    // share one.
    orders.add(testScore.submissions.map(({ questionID }: Submission) => questionID).join());
  }
  expect(orders.size).toBe(3);
});
