/*
 * Checks the addresses, form fields and callbacks of the question, concept and diagnostic
 * requests. A test calls an operation, finds its request in `sent`, and may settle it by hand with
 * `reply` or `fail` to see what the caller hears.
 */
import { expect, test } from "vitest";
import { caller, fail, line, reply, sent } from "../../tests/setup/held-requests";
import { getConceptInfo } from "./concepts";
import { addViewedArtifact } from "./diagnostic";
import { addQuestion, getCollections, updateQuestion } from "./questions";

test("a question's markup leaves encoded, also in the caller's record", () => {
  // The text is 15 bytes in UTF-8, so its base64 needs no padding. The closing "?" ends in six set
  // bits, value 63, which is "/" in plain base64 and "_" here.
  const data = { questionData: "¿Más o menos?", hints: "", policies: "[]" };
  addQuestion({ data });
  // Encoding writes into the caller's own object. Empty `hints` are skipped, and `policies` isn't
  // among the encoded fields.
  expect(data).toEqual({ questionData: "wr9Nw6FzIG8gbWVub3M_", hints: "", policies: "[]" });
  expect(line(sent[0]!)).toBe(
    "POST /assessment/api/create/question questionData=wr9Nw6FzIG8gbWVub3M_&hints=&policies=[]",
  );
});

test("the question builder hears of a question that could not be saved", () => {
  const { heard, callbacks } = caller();
  // Without an id nothing is sent, so `sent[0]` is the second call's request.
  updateQuestion({ data: {}, ...callbacks });
  updateQuestion({ questionId: "q", data: {}, ...callbacks });
  fail(sent[0], "timeout");
  reply(sent[0], 16006, { message: '{"variable":"a"}' });
  expect(heard).toEqual([
    ["error"],
    ["error", { response: { message: "Looks like you have lost network connection. Please try again." } }],
    ["error", { responseHeader: { status: 16006 }, response: { message: '{"variable":"a"}' } }],
  ]);
});

test("collections come with the concept and title that they were asked for", () => {
  const heard: unknown[] = [];
  const success = (...given: unknown[]) => heard.push(...given);
  // Without a concept it returns false before any request.
  expect(getCollections({ title: "Slope", success })).toBe(false);
  getCollections({ encodedID: "MAT.ALG.130", title: "Slope", success });
  reply(sent[0], 0, { collections: [] });
  expect(heard).toEqual([{ collections: [] }, "MAT.ALG.130", "Slope"]);
});

test.each([
  [() => getConceptInfo({ encodedID: "UGC.1", isPesudoNode: true }), "/vbd/get/info/browseTerm/UGC.1"],
  [() => getConceptInfo({ encodedID: "MAT.ALG.130" }), "/taxonomy/get/info/concept/MAT.ALG.130"],
  [
    () => addViewedArtifact({ diagnosticReportId: "r", encodedId: "MAT.ALG.130", artifact: 12 }),
    "/assessment/api/mark/diagnostic/report/r?viewed=MAT.ALG.130,12",
  ],
  [
    () => addViewedArtifact({ diagnosticReportId: "r", artifact: 12, isBasePracticeRecommendation: true }),
    "/assessment/api/mark/diagnostic/report/r?viewed=12",
  ],
])("%#: an address with an id in it", (ask, address) => {
  // Called only here, so that the request falls within its own test.
  ask();
  expect(sent.map(line)).toEqual([`GET ${address}`]);
});
