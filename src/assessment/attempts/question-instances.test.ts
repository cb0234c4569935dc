import { beforeEach, expect, test, vi } from "vitest";
import { caller, fail, line, reply, sent } from "../../../tests/setup/held-requests";
import { settings } from "../../platform/settings";
import { configure } from "../../runtime/config";
import { encryptData } from "../../runtime/encoding";
import { lostRequests } from "../../runtime/requests/retry";
import type { QuestionInstance, Submission } from "../records";
import {
  getConceptVideos,
  getCurrentQuestionInstanceInfo,
  renderQuestionInTest,
  takeQuestionInstance,
} from "./question-instances";

const named = { testID: "5a", sequence: 3, testScoreID: "s1" };
const path = "/assessment/api/render/questionInstance/test/5a/3/s1";
const question = (solution = encryptData("<p>42</p>")) =>
  ({ _id: "q", stem: { displayText: "?" }, solution }) as QuestionInstance;

const site = () => configure({ ...settings(), APP_MODE: false });
beforeEach(() => {
  configure(settings());
});

test("a question of the service arrives with a readable solution, and is the current one", () => {
  const { heard, callbacks } = caller();
  renderQuestionInTest({ ...named, ...callbacks });
  reply(sent[0], 0, question());
  expect(heard).toEqual([["success", question("<p>42</p>")]]);
  expect(getCurrentQuestionInstanceInfo()).toBe(heard[0]![1]);

  reply(sent[0], 14009, { modalitiesAvailablity: true });
  expect(heard[1]).toEqual([
    "error",
    { responseHeader: { status: 14009 }, response: { modalitiesAvailablity: true } },
  ]);
  expect(renderQuestionInTest({ ...named, sequence: 0, ...callbacks })).toBe(false);
  expect(heard).toHaveLength(2);
});

test("in the app a question that came with the attempt needs no request", () => {
  const submission: Submission = { sequence: 3, userInput: '["a"]', object: question() };
  const { heard, callbacks } = caller();
  // The second visit finds the solution readable already.
  for (const _ of ["first", "again"]) renderQuestionInTest({ ...named, submission, ...callbacks });
  expect(sent).toEqual([]);
  expect(heard[1]).toEqual(["success", { ...question("<p>42</p>"), lastUserInput: '["a"]' }]);

  renderQuestionInTest({ ...named, submission: { ...submission, sequence: 2 } });
  renderQuestionInTest({ ...named, submission: { sequence: 3 } });
  site();
  renderQuestionInTest({ ...named, submission });
  expect(sent).toHaveLength(3);
});

test("in the app a solution's pictures load from the service, also when it is shown again", () => {
  const instance = question(encryptData('<img src="/vbd/figure.png">'));
  const shown = `<img src="${API_SERVER_URL}/vbd/figure.png">`;
  for (const _ of ["first", "again"]) {
    takeQuestionInstance(instance);
    expect(instance.solution).toBe(shown);
  }
});

test("the previous answer travels with every try for the next question", () => {
  const { heard, callbacks } = caller();
  renderQuestionInTest({ ...named, evalResult: {} });
  expect(line(sent[0]!)).toBe(`POST ${path} renderer=JSON&hints=true&preview=false`);

  renderQuestionInTest({ ...named, fetchEvalData: true, evalResult: { correct: true }, ...callbacks });
  fail(sent[1], "dropped");
  fail(sent[2], "timeout");
  lostRequests.queue.retryCallback?.();
  const tries = sent.slice(1).map(line);
  expect(tries).toEqual(
    Array(3).fill(`${line(sent[0]!)}&evalData=true&evalResultEnc=${btoa('{"correct":true}')}`),
  );
  expect(heard).toEqual([["networkIssue"]]);
});

test("no dialog covers a verdict because the question after it is late", () => {
  const checkForNetwork = vi.fn();
  vi.stubGlobal("davidiveDarHelper", { checkForNetwork });
  renderQuestionInTest({ ...named, background: true });
  fail(sent[0], 500);
  expect(checkForNetwork).not.toHaveBeenCalled();
  renderQuestionInTest(named);
  fail(sent[1], 500);
  expect(checkForNetwork).toHaveBeenCalledOnce();
  vi.unstubAllGlobals();
});

test("more videos than a page holds are asked for at once", () => {
  const { heard, callbacks } = caller();
  getConceptVideos({ eids: "MAT.ALG.130", pageSize: 30, getAll: true, ...callbacks });
  reply(sent[0], 0, { conceptVideos: [], total: 45 });
  reply(sent[1], 0, { conceptVideos: ["all"], total: 45 });
  expect(sent.map(({ data }) => data)).toEqual(["pageSize=30", "pageSize=45"]);
  expect(heard).toEqual([["success", { conceptVideos: ["all"], total: 45 }]]);
});
