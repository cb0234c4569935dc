import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import type { QuestionInstance, Submission, TestScore } from "../../src/assessment/records.ts";
import { type RunningService, startLocalService } from "../server.ts";

let running: RunningService;
let cookies: Record<string, string>;

beforeAll(async () => {
  running = await startLocalService();
});
afterAll(() => running.close());
beforeEach(() => {
  cookies = {};
});

/** A request of one browser to the assessment service: the payload, or the status of a refusal. */
async function ask<Payload = any>(path: string, form?: Record<string, string>): Promise<Payload> {
  const base = path.startsWith("/") ? running.address : `${running.address}/assessment/api/`;
  const reply = await fetch(new URL(path, base), {
    headers: {
      cookie: Object.entries(cookies)
        .map((pair) => pair.join("="))
        .join("; "),
    },
    ...(form && { method: "POST", body: new URLSearchParams(form) }),
  });
  for (const line of reply.headers.getSetCookie()) {
    const [name, value] = line.split(";")[0]!.split("=");
    cookies[name!] = value!;
  }
  const { responseHeader, response } = await reply.json();
  return responseHeader.status === 0 ? response : responseHeader.status;
}

const signIn = () => ask("/auth/login/member", { login: "ada", token: "fractions" });
const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString("base64url");

const practice = "practice/Linear-Equations-practice";
const adaptive = { policies: JSON.stringify([{ name: "adaptive", value: true }]) };

const question = (score: TestScore, sequence: number, previous?: object) =>
  ask<QuestionInstance>(`render/questionInstance/test/any/${sequence}/${score._id}`, {
    evalData: "true",
    ...(previous && { evalResultEnc: encode(previous) }),
  });

/** The answer of somebody who knows, or doesn't know, the question. */
function answerTo({ _id }: QuestionInstance, isRight = true) {
  const { prepared } = running.service.questions.find(_id)!;
  const wrong = prepared.shown.responseObjects?.find(
    ({ optionKey }) => !prepared.rightInput.includes(`"${optionKey}"`),
  );
  const userInput = isRight ? prepared.rightInput : JSON.stringify([wrong?.optionKey]);
  return { questionInstanceID: _id, userInput, timeSpent: 5 };
}

test("an adaptive practice gets harder for who answers right, and ends at its goal", async () => {
  const { testScore } = await ask(`start/test/${practice}`, adaptive);
  const levels = [];
  let shown = await question(testScore, 1);
  for (let sequence = 2; sequence <= 10; sequence++) {
    levels.push(shown.tags?.level);
    const previous = answerTo(shown);
    shown = await question(testScore, sequence, previous);
    // Asked for again, the question is the same, and the answer that came along counts no further.
    expect(await question(testScore, sequence, previous)).toMatchObject({
      _id: shown._id,
      pointsAndAwards: { correctAnswers: sequence - 1, goal: 10, status: 0 },
      availableQuestionsCount: 31 - sequence,
    });
  }
  expect(levels[0]).toBe("easy");
  expect(levels.at(-1)).toBe("hard");

  const { userInput } = answerTo(shown);
  const last = { questionInstanceID: shown._id, userInputEnc: Buffer.from(userInput).toString("base64url") };
  expect(await ask(`submit/answer/${testScore._id}/10`, last)).toMatchObject({
    correct: true,
    streak: 10,
    pointsAndAwards: { correctAnswers: 10, status: 1 },
  });
  const ended = await ask(`submit/test/${testScore._id}`, { testScoreEnc: encode({ submissions: [] }) });
  expect(ended.testScore).toMatchObject({ score: 10, pointsAndAwards: { correctAnswers: 10, goal: 10 } });
});

test("a quiz takes the last answer to each question, posted or handed in at its end", async () => {
  const quiz = "quiz/Lines-and-Slopes/ben";
  expect(await ask(`start/test/${quiz}`, {})).toBe(11009);
  await signIn();
  // The phone app takes all questions along and hands in all answers at once.
  const { testScore } = await ask(`start/test/${quiz}`, { instanceBundle: "true" });
  const places: Submission[] = testScore.submissions;
  expect(testScore.policies).toContainEqual({ name: "timelimit", value: 600 });
  expect(places.every(({ object }) => object?.evalData && object.solution)).toBe(true);

  const [first, ...others] = places.map(({ object }) => object!);
  const wrong = { questionInstanceID: first!._id, userInputEnc: Buffer.from('["no"]').toString("base64url") };
  expect(await ask(`submit/answer/${testScore._id}/1`, wrong)).toMatchObject({ correct: false });
  const submissions = [first!, ...others.slice(0, 4)].map((shown) => answerTo(shown));
  const handedIn = { testScoreEnc: encode({ submissions }) };
  expect((await ask(`submit/test/${testScore._id}`, handedIn)).testScore.score).toBe(5);
  expect((await ask(`submit/test/${testScore._id}`, handedIn)).testScore.score).toBe(5);

  const report = await ask(`get/detail/testScore/${testScore._id}`);
  expect(report.testScore).toMatchObject({
    statistics: { highestScore: true },
    test: { title: "Lines and Slopes" },
  });
});

test("a small pool runs out, and says what else there is to learn with", async () => {
  const { testScore } = await ask("start/test/practice/Order-of-Operations-practice", adaptive);
  expect(testScore.questionsCount).toBe(5);
  let shown = await question(testScore, 1);
  for (let sequence = 2; sequence <= 5; sequence++)
    shown = await question(testScore, sequence, answerTo(shown, false));
  expect(shown.availableQuestionsCount).toBe(1);
  expect(await question(testScore, 6, answerTo(shown))).toBe(14009);
});

test("a guided practice brings earlier answers back, and grades what it gets", async () => {
  const { test: info } = await ask("get/info/test/practice/First-Steps-in-Equations?includeItems=true");
  const show = () =>
    ask<QuestionInstance>(`render/questionInstance/test/${info._id}/${info.items[2].id}`, {
      withSolution: "true",
    });
  const shown = await show();
  expect(shown).toMatchObject({ sequence: 3, itemSequence: 3 });
  expect(shown).not.toHaveProperty("lastUserInput");
  const { userInput } = answerTo(shown);
  const answer = {
    questionInstanceID: shown._id,
    userInputEnc: Buffer.from(userInput).toString("base64url"),
  };
  expect(await ask(`submit/answer/${shown.testScoreID}/3`, answer)).toMatchObject({ correct: true });
  expect(await show()).toMatchObject({ _id: shown._id, lastUserInput: userInput });
});

test("what was learned to its goal is reviewed some days later", async () => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-03-02T10:00:00Z") });
  try {
    await signIn();
    const { testScore } = await ask("start/test/practice/One-Step-Equations-practice", adaptive);
    let shown = await question(testScore, 1);
    for (let sequence = 2; sequence <= 5; sequence++)
      shown = await question(testScore, sequence, answerTo(shown));
    const { userInput } = answerTo(shown);
    await ask(`submit/answer/${testScore._id}/5`, {
      userInputEnc: Buffer.from(userInput).toString("base64url"),
    });
    await ask(`submit/test/${testScore._id}`, {});

    const due = () => ask("get/spacedPractice/prereqs/MAT.ALG.110");
    expect(await due()).toEqual({});
    vi.setSystemTime(new Date("2026-03-03T11:00:00Z"));
    const { spacedPractice } = await due();
    const boost = await ask(`start/test/${spacedPractice._id}`, {});
    expect(boost.testScore.questionsCount).toBe(3);
    await question(boost.testScore, 1);
    const { schedule } = await ask(`submit/test/${boost.testScore._id}`, {});
    expect(schedule).toMatchObject({ nextTime: "2026-03-06T11:00:00.000Z", answerHistory: [{ q: 0 }] });
    expect(await due()).toEqual({});
  } finally {
    vi.useRealTimers();
  }
});

test("any refusal can be planned for paths whose ids are not known yet", async () => {
  running.service.answerNext("/assessment/api/render/*", { status: 14054 });
  const { testScore } = await ask(`start/test/${practice}`, adaptive);
  expect(await question(testScore, 1)).toBe(14054);
  expect(await question(testScore, 1)).toHaveProperty("stem");
});

test("who comes back goes on where the practice was left, guests too, and each with their own", async () => {
  const { testScore } = await ask(`start/test/${practice}`, adaptive);
  const first = await question(testScore, 1);
  await question(testScore, 2, answerTo(first, false));

  const again = await ask(`start/test/${practice}`, adaptive);
  expect(again.testScore).toMatchObject({ _id: testScore._id, nextSequence: 2 });
  const anew = await ask(`start/test/${practice}`, { ...adaptive, restartActivity: "true" });
  expect(anew.testScore).toMatchObject({ nextSequence: 1, attemptNum: 2 });
  await signIn();
  const member = await ask(`start/test/${practice}`, adaptive);
  expect(member.testScore).toMatchObject({ nextSequence: 1, attemptNum: 1 });
});
