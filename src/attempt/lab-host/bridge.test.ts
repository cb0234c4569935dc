import { beforeEach, expect, test, vi } from "vitest";
import type { QuestionInstance } from "../../assessment/records";
import { encryptData } from "../../runtime/encoding";
import { toHashString } from "../../runtime/hash";
import { calyra } from "./bridge";
import type { LabResult, LabResults, Labs } from "./sdk";

/** A lab host that keeps what it is told, and copies it as a host behind a frame does. */
let results: LabResults | null;
let components: any[];
const done = vi.fn();

function record(...names: string[]): any {
  return function (this: any, ...values: unknown[]) {
    names.forEach((name, index) => {
      this[name] = values[index];
    });
  };
}
const copy = <Value>(value: Value): Value => structuredClone(JSON.parse(JSON.stringify(value)));

const host = {
  LabHost: record(),
  initialize: (_, ready) => ready(null, null),
  getState: (answer) => answer(null, null),
  setState: () => {},
  setConfiguration: (lab) => {
    components = lab.components;
  },
  getResults: (answer) => answer(null, copy(results)),
  setResults(stored, answer) {
    results = copy(stored);
    answer(null, null);
  },
  done,
  ChoiceProblem: record("name", "choices", "hints", "answer", "maxScore", "maxAttempts", "timeLimit", "data"),
  InputProblem: record("name", "maxScore", "timeLimit", "hints", "data"),
  ChoiceProblemResult: record("attempts", "data"),
  InputProblemResult: record("attempts", "data"),
  ChoiceProblemAttempt: record("hintsUsed", "submissions", "startTime", "state"),
  InputProblemAttempt: record("hintsUsed", "submissions", "startTime", "state"),
  ProblemState: { InProgress: "in progress", Completed: "completed" },
} as Labs;

const question = (questionTypeName: string, _id: string): QuestionInstance => ({
  _id,
  questionID: `of ${_id}`,
  questionTypeName: questionTypeName as QuestionInstance["questionTypeName"],
  stem: { displayText: "1 + 1?" },
  responseObjects: [{ displayText: "2", optionKey: "A" }],
  evalData: encryptData('{"answer":"2"}'),
});

beforeEach(() => {
  results = null;
  globalThis.Labs = host;
  assessment_configs.ENABLE_CALYRA = true;
});

const submission = () => results!.componentResults[0]!.attempts[0]!.submissions;
const first = (): LabResult => results!.componentResults[0]!;

test("a lab follows a quiz and a practice", () => {
  calyra.init();
  const submissions = [question("multiple-choice", "q1"), question("drag-and-drop", "q2")].map(
    (object, index) => ({ object, sequence: index + 1 }),
  );
  const started = { test: { _id: "t", title: "Sums" }, testScore: { _id: "s", submissions } };
  calyra.initialize(started);
  expect(components).toHaveLength(1);
  expect(components[0]).toMatchObject({ answer: toHashString("2"), data: { _id: toHashString("q1") } });

  const hint = (viewed: boolean) => ({
    hint: "",
    viewed,
    reviewed: false,
    viewedTime: viewed ? 7 : undefined,
  });
  const answer = {
    sequence: "1",
    correctAnswer: "2",
    userAnswer: "3",
    hints: [false, true, false].map(hint),
  };
  calyra.submitAnswer({ ...answer, practiceType: "quiz", correct: false });
  calyra.submitAnswer({ ...answer, practiceType: "quiz", correct: true });
  expect(submission()).toMatchObject([{ score: 0, value: toHashString("2") }]);
  expect(first().attempts[0]!.hintsUsed).toEqual([null, 7, null]);
  calyra.endLab("quiz");
  expect(submission()).toMatchObject([{ score: 1 }]);
  expect(first().attempts[0]!.state).toBe("completed");
  expect(done).toHaveBeenCalledOnce();

  results = null;
  calyra.initialize(started);
  calyra.submitAnswer({ ...answer, practiceType: "practice", correct: false });
  calyra.submitAnswer({ ...answer, practiceType: "practice", correct: true });
  expect(submission()).toMatchObject([{ score: 0, value: toHashString("3") }]);
});

test("once it is switched off, nothing reaches the host", () => {
  assessment_configs.ENABLE_CALYRA = false;
  const asked = vi.spyOn(host, "getResults");
  calyra.submitAnswer({ sequence: 1 });
  calyra.endLab("quiz");
  expect(asked).not.toHaveBeenCalled();
});
