import { beforeEach, expect, test, vi } from "vitest";
import { caller, fail, line, reply, sent } from "../../../tests/setup/held-requests";
import { settings } from "../../platform/settings";
import { ae } from "../../runtime/ae";
import { configure } from "../../runtime/config";
import { encryptData } from "../../runtime/encoding";
import { lostRequests } from "../../runtime/requests/retry";
import type { AnswerResult, EvalData, TestScore } from "../records";
import { type AnswerRequest, evaluateAnswer, submitAnswer } from "./answers";
import { submitDiagnosticAnswer } from "./diagnostic";
import { submitBoostAnswer } from "./memory-boost";

const evalData: EvalData = {
  questionTypeName: "multiple-choice",
  instance: { answer: ["a"], responseObjects: [] },
};
const verdict = expect.objectContaining({ correct: true, evalAnswers: [true] });
const path = "/assessment/api/submit/answer/s1/3";

const answer = (): AnswerRequest & { testScoreObj: TestScore } => ({
  testScoreID: "s1",
  sequence: 3,
  evalData: encryptData(JSON.stringify(evalData)),
  userInput: '["a"]',
  submission: {},
  testScoreObj: { _id: "s1", streak: 1 },
  answerSynonyms: [],
});

const record = vi.fn<() => AnswerResult | undefined>();
const viewed = { diagnosticTest: vi.fn(), spacedPractice: vi.fn() };
beforeEach(() => {
  configure(settings());
  Object.assign(ae.views, {
    diagnosticTest: { submitTest: viewed.diagnosticTest },
    spacedPractice: { submitTest: viewed.spacedPractice },
  });
  vi.clearAllMocks();
});

test.each([
  ["in the app", true, {}, []],
  ["in adaptive practice on the web", false, { submitAnswerWhileRender: true }, []],
  ["in a quiz on the web", false, {}, [`POST ${path} testScoreID=s1&sequence=3`]],
])("an answer that the device recorded %s", (_, APP_MODE, recorded, posted) => {
  configure({ ...settings(), APP_MODE });
  record.mockReturnValue(recorded);
  const { heard, callbacks } = caller();
  const data = answer();
  submitAnswer({ data, record, ...callbacks });
  expect(record).toHaveBeenCalledWith(
    expect.objectContaining({
      userData: data,
      evalResponse: verdict,
      testScoreObj: { _id: "s1", streak: 1 },
    }),
  );
  expect(sent.map(line)).toEqual(posted);
  if (posted.length) {
    fail(sent[0], "timeout");
    lostRequests.queue.retryCallback?.();
    expect(line(sent[1]!)).toBe(posted[0]);
    // The device has given the learner the feedback already, so a refusal must not take it back.
    reply(sent[1], 11009);
  }
  expect(heard).toEqual([["success", recorded], ...posted.map(() => ["networkIssue"])]);
});

test("an answer that the service must grade survives a failed request", () => {
  record.mockReturnValue(undefined);
  const { heard, callbacks } = caller();
  const data = answer();
  const attempt = data.testScoreObj;
  submitAnswer({ data, record, ...callbacks });
  fail(sent[0], 500);
  expect(heard).toEqual([["networkIssue"]]);

  lostRequests.queue.retryCallback?.();
  expect(sent.map(line)).toEqual(Array(2).fill(`POST ${path} testScoreID=s1&sequence=3`));
  reply(sent[1], 0, { correct: true, streak: 2, topStreak: 2 });
  expect(heard[1]).toEqual(["success", { correct: true, streak: 2, topStreak: 2 }]);
  expect(attempt).toEqual({ _id: "s1", streak: 2, topStreak: 2 });
  expect(record).toHaveBeenCalledTimes(1);
});

test("a preview is graded on the device, or by the service when its evaluation data can't be read", () => {
  const { heard, callbacks } = caller();
  evaluateAnswer({ data: answer(), ...callbacks });
  expect(heard).toEqual([["success", verdict]]);
  evaluateAnswer({ data: { ...answer(), evalData: "damaged" } });
  expect(sent.map(line)).toEqual(["POST /assessment/api/evaluate/answer testScoreID=s1&sequence=3"]);
});

test.each([
  ["diagnostic", submitDiagnosticAnswer, viewed.diagnosticTest, "before the service has it"],
  ["memory boost", submitBoostAnswer, viewed.spacedPractice, "once the service has it"],
])("the last answer of a %s", (_, submit, submitTest, feedback) => {
  const early = caller();
  submit({ data: { ...answer() }, ...early.callbacks });
  expect(early.heard).toEqual([["success", verdict]]);
  expect(sent).toEqual([]);

  const { heard, callbacks } = caller();
  submit({ data: { ...answer(), submitLastAnswer: true }, ...callbacks });
  expect(heard).toEqual(feedback.startsWith("before") ? [["success", verdict]] : []);
  fail(sent[0], 500);
  expect(heard.at(-1)).toEqual(["networkIssue"]);
  expect(submitTest).not.toHaveBeenCalled();

  lostRequests.queue.retryCallback?.();
  expect(line(sent[1]!)).toBe(line(sent[0]!));
  expect(line(sent[1]!)).not.toMatch(/evalData|testScoreObj|submission/);
  reply(sent[1], 11009);
  expect(heard.at(-1)![0]).toBe("success");
  expect(submitTest).toHaveBeenCalledExactlyOnceWith();
});
