import { expect, test } from "vitest";
import { firstRun, type RunState } from "../run/state";
import { offersOf, type Surroundings } from "./rules";

test.each<[string, Partial<RunState>, Partial<Surroundings>, memoryBoost: boolean, diagnostic: boolean]>([
  ["a student", {}, {}, true, true],
  ["a teacher", { isStudent: false }, {}, false, true],
  ["an embedded practice", { isEmbed: true }, {}, false, false],
  ["a practice that isn't adaptive", {}, { isAdaptive: false }, false, false],
  ["a frame", {}, { isFramed: true }, false, false],
  ["the practice widget", { isInPracticeWidget: true }, { isFramed: true }, true, true],
  ["a learning platform's frame", { context: "lti_app" }, { isFramed: true }, false, true],
  ["a platform that the page itself names", {}, { isFramed: true, appContext: "lti_app" }, false, true],
])("what is offered to %s", (_, run, around, memoryBoost, diagnostic) =>
  expect(
    offersOf(
      { ...firstRun, isStudent: true, ...run },
      { isAdaptive: true, isFramed: false, appContext: "", ...around },
    ),
  ).toEqual({ memoryBoost, diagnostic }),
);
