import { expect, test } from "vitest";
import { naming } from "./begun";
import { placeOf } from "./place";

const page = "https://learn.example/assessment/ui/views/question.builder.html";

test.each([
  ["", "?edit/q1"],
  ["?create", "?edit/q1"],
  ["?create/A,B?qType=discussion&ep=/my?create/A", "?edit/q1?qType=discussion&ep=/my?create/A"],
  ["?create%2FA%2CB&conceptId=B", "?edit/q1&conceptId=B"],
  ["?x=1&hash=create/A", "?x=1&hash=edit/q1"],
  ["?conceptId=B&ep=/my", "?edit/q1&conceptId=B&ep=/my"],
  ["?ep=/my?x=1", "?edit/q1&ep=/my?x=1"],
  ["?edit/gone/A&testHandle=unit", "?edit/q1&testHandle=unit"],
])("the address %s names the question that is begun there, and leaves it its concepts", (query, named) => {
  expect(naming("q1", page + query)).toBe(page + named);
  const own = { questionId: "q1", encodedIDs: [], encodedID: "" };
  expect(placeOf(page + named)).toEqual({ ...placeOf(page + query), ...own });
});
