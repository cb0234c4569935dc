import { expect, test } from "vitest";
import { belongsTo, isSettled, type KeptAttempt, type Learner, withAnswer, withoutAnswer } from "./state";

const answer = (questionInstanceID: string, userInputEnc = "a") => ({ questionInstanceID, userInputEnc });
const kept: KeptAttempt = { testScoreID: "S", uID: "7", answers: [answer("1"), answer("2")] };

test("a second try takes the first one's place, and a late reply to the first leaves it there", () => {
  const tried = withAnswer(kept, answer("1", "b"));
  expect(tried.answers).toEqual([answer("2"), answer("1", "b")]);
  expect(withoutAnswer(tried, answer("1"))).toEqual(tried);
  const rest = withoutAnswer(withoutAnswer(tried, answer("1", "b")), answer("2"));
  expect(isSettled(rest)).toBe(true);
  expect(isSettled({ ...rest, submission: "e30" })).toBe(false);
});

const guests = { ...kept, uID: undefined };
test.each<[string, KeptAttempt, Learner, boolean]>([
  ["their member", kept, { uID: "7" }, true],
  ["another member", kept, { uID: "8" }, false],
  ["a guest", kept, {}, false],
  ["a member who gave them as a guest", guests, { uID: "7", testScoreID: "S" }, true],
  ["the next guest", guests, { testScoreID: "T" }, false],
  ["a guest without an attempt", guests, {}, false],
  ["a member whom the page didn't know yet", { ...guests, isMembers: true }, { uID: "7" }, true],
  ["a guest after them", { ...guests, isMembers: true }, {}, false],
])("kept answers and %s", (_, attempt, learner, isTheirs) => {
  expect(belongsTo(attempt, learner)).toBe(isTheirs);
});
