/*
 * Checks the bracketed lists: MAT.ALG occurs twice and is kept at its last place, behind SCI.BIO.
 */
import { expect, test } from "vitest";
import { getQuestionInstanceEIDs } from "./ids";

test("the branches of a question's concepts are told once, where they come last", () => {
  expect(getQuestionInstanceEIDs(["MAT.ALG.1", "SCI.BIO.2", "MAT.ALG.3"])).toEqual({
    allEIDs: "[MAT.ALG.1;SCI.BIO.2;MAT.ALG.3]",
    branchEIDs: "[SCI.BIO;MAT.ALG]",
  });
  expect(getQuestionInstanceEIDs()).toEqual({ allEIDs: "[]", branchEIDs: "[]" });
});
