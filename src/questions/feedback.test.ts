/*
 * Checks which feedback `marksOf` gives to each entry of an answer, and when `offersCorrectAnswer`
 * lets the correct answer be shown. Both run on small made-up results, the second with a faked
 * frame address.
 */
import { afterEach, expect, test, vi } from "vitest";
import { marksOf, offersCorrectAnswer } from "./feedback";

const answered = (evalAnswers: boolean[]) => ({ correct: false, userAnswer: [], evalAnswers });

// Three entries get two texts in the rows for "all": the third has no text of its own, so it
// doesn't get the joined "a,b" either.
test.each<[string, "each" | "all", string[], (string | undefined)[]]>([
  ["its own", "each", ["a", "", "c"], ["a", undefined, "c"]],
  ["that of all", "all", ["a", "b"], ["a,b", "a,b", undefined]],
  ["none, having none of its own", "all", ["", "b"], [undefined, ",b", undefined]],
])("an entry of an answer gets %s", (_, feedbackOf, feedback, expected) => {
  const result = { ...answered([true, false, true]), feedback };
  expect(marksOf(result, true, feedbackOf).map(({ feedback }) => feedback || undefined)).toEqual(expected);
  // Without the wish for feedback, no entry has any, whatever the result brings.
  expect(marksOf(result, false, feedbackOf).some(({ feedback }) => feedback)).toBe(false);
});

afterEach(() => vi.restoreAllMocks());

// With ["4", "four"], one right entry counts as 1 of 2, so there is a score and the answer is
// offered.
test.each<[string, boolean[], unknown, boolean]>([
  ["true", [false], ["4"], true],
  ["true", [true], ["4"], false],
  // A short answer may have another accepted text, which is worth seeing after a right answer, too.
  ["true", [true], ["4", "four"], true],
  ["true", [false], undefined, false],
  ["1", [false], ["4"], false],
])(
  "?showCorrectAnswer=%s after %j of %j offers the answer: %s",
  (wish, evalAnswers, correctAnswer, offered) => {
    // A framed page goes by the address that its host gave it.
    vi.spyOn(window.frameElement!, "getAttribute").mockReturnValue(
      `./?test/view/x&showCorrectAnswer=${wish}`,
    );
    expect(offersCorrectAnswer({ ...answered(evalAnswers), correctAnswer })).toBe(offered);
  },
);
