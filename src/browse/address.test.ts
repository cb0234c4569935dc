/*
 * Checks how a practice address is turned into a place and back. Each sample goes through
 * readPlace; the result is then compared as a subject id from subjectAt, as the text writePlace
 * makes of it, or field by field. The samples cover handles, topics, collections and return
 * addresses.
 */
import { beforeEach, expect, test } from "vitest";
import { readPlace, subjectAt, writePlace } from "./address";

const folder = "/assessment/ui/browse/practice/";

/**
 * readPlace hands its argument to `new URL`, which throws on a path alone, so the origin is put in
 * front first.
 */
const read = (address: string) => readPlace(new URL(address, location.origin).href);

beforeEach(() => {
  assessment_configs.APP_MODE = false;
});

test.each([
  ["the first screen", folder, ""],
  ["its file", `${folder}index.html`, ""],
  ["a subject by its handle alone", `${folder}algebra`, "MAT.ALG"],
  ["a grade", `${folder}elementary-math-grade-3/`, "MAT.EM3"],
  ["a topic in small letters", `${folder}?topic=mat.alg.200`, "MAT.ALG"],
  ["the topic goes before the handle", `${folder}algebra/?topic=SCI.BIO`, "SCI.BIO"],
  ["a subject that nobody teaches", `${folder}?topic=XYZ.ALG`, ""],
  ["a return address with a subject in it", `${folder}?backUrl=/browse/practice/algebra/?topic=MAT.ALG`, ""],
  ["the old address", "/assessment/ui/browse/index.html?topic=SCI.BIO.100", "SCI.BIO"],
])("subject at %s", (_, address, subject) => {
  // Only the first two parts of a topic count: "mat.alg.200" gives "MAT.ALG". "XYZ.ALG" fails the
  // prefix check, which leaves an empty topic and here no handle either.
  expect(subjectAt(read(address))).toBe(subject);
});

// The parameters that the page was opened with stay in the address through every reload.
test.each([
  ["a subject's topic", "algebra/?topic=MAT.ALG.200"],
  ["a collection's topic", "geometry-in-order?topicHandle=triangles"],
  ["the topics of a collection", "geometry-in-order?topicHandle="],
  [
    "a collection that isn't published",
    "mine?topicHandle=lines&collectionHandle=mine&collectionCreatorID=77",
  ],
  ["a return address with a query", "?backUrl=/group?a%3D1%26b%3D50%25"],
  ["one that nobody may follow, which hides the way back", "?backUrl=https://evil.example/"],
])("written as it was read: %s", (_, address) => {
  expect(writePlace(read(folder + address))).toBe(folder + address);
});

test("a return address that was given as it is, is taken whole; one to another host goes no further", () => {
  const { backUrl, topic } = read(`${folder}?backUrl=/home?tab=2&x=1&topic=MAT.ALG`);
  expect([backUrl, topic]).toEqual(["/home?tab=2&x=1", "MAT.ALG"]);
  const shared = "utm_medium=email&utm_source=share&utm_campaign=product";
  // The utm names are on the list of known parameters, so they end the return address, whereas `x`
  // above was joined to it.
  expect(read(`${folder}?backUrl=/home&${shared}`).backUrl).toBe("/home");
  expect(writePlace(read(`${folder}algebra/?topic=MAT.ALG&backUrl=//evil.example`))).toBe(
    `${folder}algebra/?topic=MAT.ALG`,
  );
});
