import { expect, test } from "vitest";
import { complaintAbout, newCredit } from "../credits/state";
import { momentText } from "./dates";
import { handleIn, numberIn } from "./ids";
import { codeIn, languageText } from "./languages";

const languages = [
  { name: "English", code: "en" },
  { name: "Portuguese (Brazil)", code: "pt-br" },
  { name: "Serbo-Croatian", code: "sh" },
];

test.each([
  ["Portuguese (Brazil)-pt-br", "pt-br"],
  ["serbo-croatian", "sh"],
  ["SH", "sh"],
  ["Klingon", "en"],
  ["", "en"],
])("the language typed as %j has the code %s", (typed, code) => {
  expect(codeIn(typed, languages)).toBe(code);
});

test("a language shows by its name, and one that the service doesn't know by its code", () => {
  expect(["pt-br", "eo"].map((code) => languageText(code, languages))).toEqual([
    "Portuguese (Brazil)-pt-br",
    "eo",
  ]);
});

test("what is no id is no item of a list", () => {
  expect([" 12 apples", "007", "apples", ""].map(numberIn)).toEqual(["12", "7", null, null]);
  expect(["algebra-1", "two words", "a/b", ""].map(handleIn)).toEqual(["algebra-1", null, null, null]);
});

test.each([
  ["2024-03-07T21:05", "3/7/2024 09:05 PM"],
  ["2024-11-30T00:30", "11/30/2024 12:30 AM"],
  ["2024-11-30T12:00", "11/30/2024 12:00 PM"],
])("%s reads %s", (time, text) => {
  expect(momentText(new Date(time))).toBe(text);
});

test.each([
  ["Algebra: Part 2", ""],
  ["Anne-Marie O. da Silva", ""],
  ["Ana; Bo", "Invalid characters in the translator!!!"],
  ["  ", "Please enter a role!!!"],
])("a credit for %j: %j", (name, complaint) => {
  expect(complaintAbout({ ...newCredit, name })).toBe(complaint);
});
