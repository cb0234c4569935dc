import { expect, test, vi } from "vitest";
import { caller, fail, line, reply, sent } from "../../tests/setup/held-requests";
import { until } from "../../tests/setup/until";
import { onRequestFailure } from "../platform/http";
import { addViewedArtifact } from "./attempts/diagnostic";
import { concept, question } from "./callbacks";

test("a question's markup leaves encoded, also in the caller's record", () => {
  const data = { questionData: "¿Más o menos?", hints: "", policies: "[]" };
  question.addQuestion({ data });
  expect(data).toEqual({ questionData: "wr9Nw6FzIG8gbWVub3M_", hints: "", policies: "[]" });
  expect(line(sent[0]!)).toBe(
    "POST /assessment/api/create/question questionData=wr9Nw6FzIG8gbWVub3M_&hints=&policies=[]",
  );
});

test("the question builder hears of a question that could not be saved", async () => {
  const { heard, callbacks } = caller();
  question.updateQuestion({ data: {}, ...callbacks });
  for (const questionId of ["q", "q"]) question.updateQuestion({ questionId, data: {}, ...callbacks });
  fail(sent[0], "timeout");
  reply(sent[1], 16006, { message: '{"variable":"a"}' });
  await until(() => expect(heard).toHaveLength(3));
  expect(heard).toEqual([
    ["error"],
    ["error", { response: { message: "Looks like you have lost network connection. Please try again." } }],
    ["error", { responseHeader: { status: 16006 }, response: { message: '{"variable":"a"}' } }],
  ]);
});

test("a request without a reply is the page's to speak of, as its caller was promised", async () => {
  const { heard, callbacks } = caller();
  const failed = vi.fn();
  onRequestFailure(failed);
  question.copyQuestion({ questionId: "q", ...callbacks });
  const request = fail(sent[0], 503);
  await until(() => expect(failed).toHaveBeenCalledOnce());
  expect(failed.mock.calls[0]).toEqual([request, expect.objectContaining({ url: sent[0]!.url }), "error"]);
  expect(heard).toEqual([]);
});

test("collections come with the concept and title that they were asked for", async () => {
  const heard: unknown[] = [];
  const success = (...given: unknown[]) => heard.push(...given);
  expect(question.getCollections({ title: "Slope", success })).toBe(false);
  question.getCollections({ encodedID: "MAT.ALG.130", title: "Slope", success });
  reply(sent[0], 0, { collections: [] });
  await until(() => expect(heard).not.toEqual([]));
  expect(heard).toEqual([{ collections: [] }, "MAT.ALG.130", "Slope"]);
});

test.each([
  [
    () => concept.getConceptInfo({ encodedID: "UGC.1", isPesudoNode: true }),
    "/vbd/get/info/browseTerm/UGC.1",
  ],
  [() => concept.getConceptInfo({ encodedID: "MAT.ALG.130" }), "/taxonomy/get/info/concept/MAT.ALG.130"],
  [
    () => addViewedArtifact({ diagnosticReportId: "r", encodedId: "MAT.ALG.130", artifact: 12 }),
    "/assessment/api/mark/diagnostic/report/r?viewed=MAT.ALG.130,12",
  ],
  [
    () => addViewedArtifact({ diagnosticReportId: "r", artifact: 12, isBasePracticeRecommendation: true }),
    "/assessment/api/mark/diagnostic/report/r?viewed=12",
  ],
])("%#: an address with an id in it", (ask, address) => {
  ask();
  expect(sent.map(line)).toEqual([`GET ${address}`]);
});
