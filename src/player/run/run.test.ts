import { beforeEach, expect, test } from "vitest";
import type { Test } from "../../assessment/records";
import { settings } from "../../platform/settings";
import { configure } from "../../runtime/config";
import { policiesText, practicePolicies, quizPolicies } from "./policies";
import { allowsAdaptive, firstRun, getPolicyValue, type RunState, shownTitle, takeTest } from "./state";

beforeEach(() => void configure({ ...settings(), APP_MODE: false }));

const id = "5a1b2c3d4e5f6a7b8c9d0e1f";

const own = { owner: { login: "zembraeditor" } };
const limited = (value: unknown) => ({ policies: [{ name: "timelimit", value }] });
const taken = (given: Partial<Test>, testType: RunState["testType"] = "practice") =>
  takeTest({ ...firstRun, testType }, { _id: id, ...given });

test.each<[string, Partial<Test>, RunState["testType"], Partial<RunState>, boolean]>([
  ["a teacher's test without a limit", limited(0), "quiz", { testType: "practice" }, false],
  [
    "a teacher's test with a limit",
    limited("600"),
    "practice",
    { testType: "quiz", timeAvailable: 600 },
    false,
  ],
  ["the maker's test", own, "practice", { testType: "practice" }, true],
  ["the maker's quiz", { ...own, testType: { name: "quiz" } }, "", { testType: "quiz" }, false],
  [
    "an address that names no run",
    { ...own, testType: { name: "quiz" } },
    "interactive practice" as RunState["testType"],
    { testType: "quiz" },
    false,
  ],
  [
    "a guided practice",
    { ...own, testType: { name: "guided practice" }, items: [{ id: "Q1" }] },
    "quiz",
    {
      isGuidedPractice: true,
      questionItemsArray: ["Q1"],
    },
    false,
  ],
])("%s decides the run", (_, given, testType, expected, isAdaptive) => {
  const run = taken(given, testType);
  expect(run).toMatchObject(expected);
  expect(allowsAdaptive(run)).toBe(isAdaptive);
});

test("the last policy of a name counts, false and 0 too", () => {
  const policies = [
    { name: "show_hints", value: true },
    { name: "show_hints", value: false },
  ];
  const run = taken({ policies });
  expect(getPolicyValue(run, [{ name: "show_hints", value: true }], "show_hints")).toBe(false);
  expect(getPolicyValue(run, [{ name: "a", value: 1 }], "a")).toBe(1);
  expect(getPolicyValue(run, undefined, "b")).toBe("");
});

test("a practice of 20 questions starts with its policies in order", () => {
  const run = taken({ ...own, questionsCount: 20 });
  expect(policiesText(practicePolicies(run, true))).toBe(
    '[{"name":"immediate_evaluation","value":true},{"name":"timelimit","value":0},{"name":"max_questions","value":15},{"name":"adaptive","value":true}]',
  );
  const small = taken({ ...own, questionsCount: 15 });
  expect(practicePolicies(small, false)).toEqual({ immediate_evaluation: true, timelimit: 0 });
});

test.each([
  [20, limited(0), { timelimit: 1800, max_questions: 15 }],
  [12, limited(0), { timelimit: 1440 }],
  [20, {}, { timelimit: 0, max_questions: 15 }],
  [12, limited(300), { timelimit: 300 }],
])("the maker's quiz of %i questions gets its time", (questionsCount, policies, expected) => {
  const run = taken({ ...own, questionsCount, ...policies }, "quiz");
  expect(quizPolicies(run)).toEqual({ immediate_evaluation: false, ...expected });
});

test("the header leaves out what the page is anyhow", () => {
  expect(shownTitle(taken({ ...own, title: "Ratios Practice" }))).toBe("Ratios");
  expect(shownTitle(taken({ title: "Ratios Practice" }))).toBe("Ratios Practice");
});
