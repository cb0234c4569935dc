/*
 * Checks which message, if any, holds an answer back, by a telling piece of its text.
 */
import { expect, test } from "vitest";
import { answerFault } from "./answer-fault";

test.each([
  ["nothing chosen", [], { type: "short-answer", wantsNumber: false }, "forgot"],
  [
    "one of three blanks empty",
    ["1", " ", "3"],
    { type: "fill-in-the-blanks", wantsNumber: false },
    "forgot",
  ],
  ["no number", [""], { type: "short-answer", wantsNumber: true }, "expected a number"],
  ["nothing dropped", [], { type: "drag-and-drop", wantsNumber: false }, "at least one drop field"],
  ["no blank to fill", [], { type: "fill-in-the-blanks", wantsNumber: false }, undefined],
  ["a selected word", [{ answer: "" }], { type: "highlight-the-words", wantsNumber: false }, undefined],
])("an answer with %s", (_, entries, question, fault) => {
  // Where no fault is expected the result must equal "" exactly; a search for an empty piece would
  // accept every message.
  expect(answerFault(entries, question)).toEqual(fault ? expect.stringContaining(fault) : "");
});
