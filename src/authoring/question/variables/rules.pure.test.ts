import { expect, test } from "vitest";
import type { QuestionVariable } from "../../../assessment/authored";
import { complaintsAbout, warningAbout } from "./checks";
import { draftOf, emptyDraft, type VariableDraft, variableOf } from "./rules";

const x = { ...emptyDraft, name: "x" };

test.each<[QuestionVariable["ruleType"], string, Partial<VariableDraft>]>([
  ["const", "3/4", { constant: "3/4" }],
  ["random_list", "random([1,2,3],[])", { list: "1,2,3" }],
  ["random_list", "random([red cat,dog],[dog])", { list: "red cat,dog", notEqual: "dog" }],
  ["random_range", "random(range(-5,5,2),[0])", { from: "-5", to: "5", interval: "2", notEqual: "0" }],
  ["rule", "x+3", { rule: "x+3" }],
  ["rule", "random([x+3],[0])", { rule: "x+3", notEqual: "0" }],
  ["rule", "random([1],[2])+random([3],[4])", { rule: "random([1],[2])+random([3],[4])" }],
])("a variable opens as it was written: %s %s", (ruleType, rules, written) => {
  const variable = { name: "x", ruleType, rules };
  expect(draftOf(variable)).toEqual({ ...x, ruleType, ...written });
  expect(variableOf(draftOf(variable))).toEqual(variable);
});

const range = (from: string, to: string, interval: string) =>
  ({ ...x, ruleType: "random_range", from, to, interval }) as const;

test.each<[VariableDraft, string[]]>([
  [{ ...x, constant: "red cat" }, []],
  [{ ...x, name: " x", constant: "1" }, ["name: Incorrect format"]],
  [{ ...x, name: "x_1" }, ["constant: You missed", "name: Incorrect format"]],
  [{ ...x, ruleType: "random_list", list: "1,cat" }, ["list: Incorrect format"]],
  [{ ...x, ruleType: "random_list", list: "1,,2" }, ["list: Incorrect format"]],
  [range("0", "3", "1"), []],
  [range("3", "0", "-1"), []],
  [range("3", "0", "1"), ["from: Range", "to: Range", "interval: Range"]],
  [range("2", "2", "1"), ["from: Range", "to: Range", "interval: Range"]],
  [range("0", "3", "1.5"), ["interval: Only integers"]],
])("%#: the dialog says what is wrong", (draft, expected) => {
  const complaints = complaintsAbout(draft).map(({ field, message }) => `${field}: ${message}`);
  expect(complaints).toEqual(expected.map((beginning) => expect.stringContaining(beginning)));
});

test("long decimals are rounded, and the author hears of it", () => {
  expect(warningAbout({ ...x, constant: "3.1415926" })).toContain("rounded to 6 decimal points");
  expect(warningAbout({ ...x, constant: "3.141592" })).toBe("");
});
