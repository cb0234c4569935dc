import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import type { QuestionInstance, TestScore } from "../../src/assessment/records.ts";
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
