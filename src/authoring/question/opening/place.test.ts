/*
 * Checks how the builder's address is read into a place, one query to a row, including repeated
 * ids, unknown types and parameters that stand behind another address.
 */
import { expect, test } from "vitest";
import { placeOf } from "./place";

const page = "https://learn.example/assessment/ui/views/question.builder.html";

// With "A,B" and conceptId=C, the first id is taken, as C isn't among them, yet conceptId stays C.
// The type "constructor" is a name that plain objects inherit, so a careless lookup would accept
// it.
test.each([
  ["?edit/123", { questionId: "123", encodedID: "" }],
  ["?edit/123/A,B", { questionId: "123", encodedIDs: ["A", "B"], encodedID: "A" }],
  ["?create", { questionId: "", encodedIDs: [], type: "multiple-choice" }],
  ["?create/A,%20B,A", { encodedIDs: ["A", "B"], encodedID: "A" }],
  ["?create/A,B&conceptId=B", { encodedID: "B" }],
  ["?create/A,B&conceptId=C", { encodedID: "A", conceptId: "C" }],
  ["?create/A?qType=short-answer", { encodedID: "A", type: "short-answer" }],
  ["?create/A?qType=constructor", { type: "multiple-choice" }],
  ["?x=1&hash=edit/123", { questionId: "123" }],
  ["?create/A&ep=/home?conceptId=B&qType=discussion", { conceptId: "", type: "multiple-choice" }],
  ["?create/A&coversheetUrl=/c/x?y=1&ep=/back", { coversheetUrl: "/c/x?y=1&ep=/back", ep: "/back" }],
  [
    "?create/A&referrer=coversheet&coversheetUrl=/c/x?referrer=home&absoluteHandle=x&collectionHandle=own&absoluteHandle=lines",
    { referrer: "coversheet", collectionHandle: "own", absoluteHandle: "lines" },
  ],
  [
    "?create/A&collectionHandle=my-own&conceptCollectionHandle=my-own-::-lines",
    { collectionHandle: "my-own", absoluteHandle: "lines" },
  ],
  ["?create/A&vimbo=true&create=true", { isInLesson: true, isNewInLesson: true }],
  ["?create/A&vimbo=trueish&create=True", { isInLesson: false, isNewInLesson: false }],
])("what %s says", (query, place) => {
  // Compares only the fields that a row names; a row says nothing about the others.
  expect(placeOf(page + query)).toMatchObject(place);
});
