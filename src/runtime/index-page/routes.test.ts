import { expect, test } from "vitest";
import { collectionOf, readRoute, targetOf, withMember } from "./routes";

const open = (address: string, host = "") => {
  const target = targetOf(readRoute(`${location.origin}/assessment/ui/${address}`, host));
  return target?.isSession ? withMember(target.rel_url, "jo") : (target?.rel_url ?? null);
};

test.each([
  [
    "?question/create/MAT.X&ep=/back",
    `views/question.builder.html?create/MAT.X&ep=${location.origin}/back?user=jo`,
  ],
  ["?question/edit/Q1&ep=/p?x=1", `views/question.builder.html?edit/Q1&ep=${location.origin}/p?x=1&user=jo`],
  ["?question/edit/Q1", "views/question.builder.html?edit/Q1&user=jo"],
  ["?question/preview/Q1&a=1", "views/question.preview.new.html?Q1&a=1"],
  ["?tests&ep=/x", "views/test.home.html?user=jo"],
  ["?test/create", "views/test.builder.html?create&user=jo"],
  ["?test/edit/T/1&t=a%26b%3F", "views/test.builder.html?edit/T/1&t=a%26b%3F&user=jo"],
  ["?test/graph/T1&a=1", "views/test.detail.graph.html?T1&a=1"],
  ["?hash=test/embed/T1&b=2", "views/test.embed.html?T1&b=2"],
  ["?test/embed&b=2", "views/test.embed.html?b=2"],
  ["?test/embed/quiz/E%3Dmc2%3F/R%26D", "views/test.embed.html?quiz/E%3Dmc2%3F/R%26D"],
  ["?test%252Fgraph%252FT1%2526a%253D1", "views/test.detail.graph.html?T1&a=1"],
  ["?test%252Fgraph%252FT1&a=1%252F2", "views/test.detail.graph.html?T1&a=1/2"],
  ["?test/view/practice/H", null],
  ["?test/detail/practice/H", null],
  ["?test/result/T1", "error.html"],
  ["?question/other/Q1", "error.html"],
  ["?elsewhere/T1", "error.html"],
  ["?a=1", "error.html"],
  ["", "error.html"],
])("%s leads to %s", (address, target) => {
  expect(open(address)).toBe(target);
});

test("a framed page returns to its host unless its address says where to", () => {
  const site = location.origin;
  const graph = "views/test.detail.graph.html?T1";
  const host = `${site}/h`;
  expect(open("?question/edit/Q1", host)).toBe(`views/question.builder.html?edit/Q1&ep=${host}?user=jo`);
  expect(open("?test/graph/T1&a=1", host)).toBe(`${graph}&a=1&ep=${host}`);
  expect(open("?test/graph/T1&ep=/x", host)).toBe(`${graph}&ep=${site}/x`);
  expect(open("?test/graph/T1&ep=//elsewhere.example/x", host)).toBe(`${graph}&ep=${host}`);
});

test("the collection that a practice was opened from", () => {
  const read = (parameters: string) => collectionOf({ route: "test/detail/practice/H", parameters });
  const given = "&conceptCollectionHandle=c&collectionHandle=k&collectionCreatorID=3";
  const record = { collection: { handle: "k", creatorID: "3", descendantCollection: { handle: "c" } } };
  expect(read(given)).toEqual(record);
  expect(read(given + given)).toEqual(record);
  expect(read("&collectionHandle=k")).toBeNull();
});
