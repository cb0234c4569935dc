import { expect, test } from "vitest";
import type { Test } from "../../assessment/records";
import { countsOf, triesLeft } from "./facts";

const makers = { owner: { login: "zembraeditor" } };
const policies = (values: Record<string, unknown>) => ({
  policies: Object.entries(values).map(([name, value]) => ({ name, value })),
});
const about = (test: Partial<Test>): Test => ({ _id: "5a", ...test });

test.each<[string, Partial<Test>, ReturnType<typeof countsOf>]>([
  [
    "the maker's, without a limit",
    { ...makers, questionsCount: 40 },
    { questions: 15, tries: 0, minutes: 30 },
  ],
  [
    "a member's, with limits",
    { questionsCount: 40, ...policies({ timelimit: 90, noofattempts: "5" }) },
    { questions: 40, tries: 5, minutes: 1.5 },
  ],
  [
    "a member's, with limits of 0",
    { questionsCount: 1, ...policies({ timelimit: "0", noofattempts: 0 }) },
    { questions: 1, tries: 0, minutes: 0 },
  ],
])("the counts of a quiz: %s", (_, test, counts) => expect(countsOf(about(test))).toEqual(counts));

test.each<[number, number, number, goesOn?: boolean]>([
  [5, 2, 3],
  [3, 4, 0],
  [3, 3, 1, true],
  [0, 9, Number.POSITIVE_INFINITY],
])("of %d tries, after %d there are %d left", (noofattempts, attemptsCount, left, goesOn) =>
  expect(triesLeft(about({ attemptsCount, goesOn, ...policies({ noofattempts }) }))).toBe(left),
);
