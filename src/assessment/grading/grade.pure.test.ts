/*
 * Checks the verdicts of grading from end to end, with marking, comparison and feedback working
 * together. Tables of questions and answers run through the practice grader, and a second table
 * sets it against the preview grader. The remaining tests cover near-identical items and options,
 * the precedence of policies and unreadable answers. Questions are shared between rows, so grading
 * must leave them unchanged.
 */
import { expect, test, vi } from "vitest";
import type { AuthoredOption, EvalData, EvalResponse, QuestionTypeName } from "../records";
import { grade, type LearnerAnswer } from "./grade";
import { type Grader, practiceGrader, previewGrader } from "./graders";

/**
 * Extra fields are spread last, so they can add to the question or replace what the helper set.
 */
function question(
  questionTypeName: QuestionTypeName,
  answer: unknown,
  responseObjects?: AuthoredOption[],
  more: Partial<EvalData> = {},
): EvalData {
  return { questionTypeName, instance: { answer, responseObjects }, ...more };
}

const option = (displayText: string, isCorrect: "T" | "F", feedback?: string): AuthoredOption => {
  return { displayText, isCorrect, ...(feedback !== undefined && { feedback }) };
};
/**
 * "B" has no text on purpose: choosing it yields [""], not an empty list.
 */
const capitals = [option("A", "T", "Yes."), option("B", "F"), option("C", "F", "No.")];
/**
 * Feedback follows the learner's order: "3", "2" gives "three", "two", and "five" is reported as
 * unchecked.
 */
const primes = [
  option("2", "T", "two"),
  option("3", "T", "three"),
  option("5", "T", "five"),
  option("9", "F", "3 × 3"),
];
/**
 * No display texts here, because blanks find their option by position. The second has no
 * feedbackWrong, so a wrong second blank yields "".
 */
const colours = [{ feedback: "Right.", feedbackWrong: "Look again." }, { feedback: "Right." }];
/**
 * A single entry can't equal a list of two, so "Paris" passes only through allowVariants.
 */
const cities = ["paris", "city of paris"];
const cityTexts = [{ displayText: "paris", isCorrect: "T", feedback: "The capital." }];
const words = [
  { displayText: "ran", isCorrect: "T", ansSeq: 1, feedback: "It ran." },
  {
    displayText: "slept",
    isCorrect: "T",
    ansSeq: 2,
    feedback: "It slept.",
    feedbackWrong: "What did it do at night?",
  },
];
/**
 * The ansSeq values match those of the highlighted words above, which is how feedback finds its
 * option.
 */
const places = [
  { ansSeq: 1, answer: "ran" },
  { ansSeq: 2, answer: "slept" },
];
/**
 * "dog" comes after "cat" has settled Pets, the blank category of "cup" is skipped, and "bee" has
 * no text, so Insects gets no feedback even when it is right.
 */
const animals = [
  { displayText: "cat", category: "Pets", feedback: "All pets.", feedbackWrong: "Not all pets." },
  { displayText: "dog", category: "Pets", feedback: "Never shown." },
  { displayText: "wolf", category: "Wild", feedback: "All wild.", feedbackWrong: "Who is wild?" },
  { displayText: "cup", category: " ", feedback: "No animal." },
  { displayText: "bee", category: "Insects" },
];
const pairs = [
  { category: "Pets", item: "a" },
  { category: "Pets", item: "b" },
  { category: "Wild", item: "c" },
  { category: "Insects", item: "d" },
];

// Each row names only the fields it is about; toMatchObject ignores the others but compares arrays
// in full, length included.
test.each<[what: string, question: EvalData, userInput: unknown, verdict: Partial<EvalResponse>]>([
  [
    "the right choice",
    question("multiple-choice", '["A"]', capitals),
    '["A"]',
    { correct: true, evalAnswers: [true], feedback: ["Yes."] },
  ],
  [
    "a wrong choice without feedback of its own",
    question("multiple-choice", ["A"], capitals),
    ["B"],
    { correct: false, evalAnswers: [false], feedback: [""] },
  ],
  [
    "two of three right options",
    question("select-all-that-apply", ["2", "3", "5"], primes),
    ["3", "2"],
    {
      correct: false,
      evalAnswers: [true, true],
      feedback: ["three", "two"],
      uncheckedAnsFeedbacks: ["five"],
    },
  ],
  [
    "one option too many",
    question("select-all-that-apply", ["2", "3", "5"], primes),
    ["2", "3", "5", "9"],
    { correct: false, evalAnswers: [true, true, true, false] },
  ],
  ["rightly nothing", question("select-all-that-apply", [], []), [], { correct: true, evalAnswers: [true] }],
  [
    "the same word twice",
    question("highlight-the-words", places, words),
    [
      { answer: "ran", ansSeq: 1, index: 2 },
      { answer: "ran", ansSeq: 1, index: 2 },
    ],
    {
      correct: false,
      evalAnswers: [true, false],
      feedback: ["It ran."],
      uncheckedAnsFeedbacks: ["What did it do at night?"],
      correctAnswer: [{ ...places[0], answered: true }, places[1]],
    },
  ],
  [
    "blanks with variations",
    question("fill-in-the-blanks", [["colour", "color"], "grey"], colours),
    ["Color", "grey"],
    { correct: true, evalAnswers: [true, true], feedback: ["Right.", "Right."] },
  ],
  [
    "wrong and empty blanks",
    question("fill-in-the-blanks", [["colour", "color"], "grey"], colours),
    ["sound", ""],
    { correct: false, evalAnswers: [false, false], feedback: ["Look again.", ""] },
  ],
  [
    "one misplaced item",
    question("drag-and-drop", pairs, animals),
    [pairs[0], { category: "Wild", item: "b" }, pairs[2], pairs[3]],
    {
      correct: false,
      evalAnswers: [true, false, true, true],
      feedback: [
        { category: "Pets", feedback: "Not all pets.", isCorrect: false },
        { category: "Wild", feedback: "All wild.", isCorrect: true },
      ],
    },
  ],
  [
    "numbers in groups whose names are numbers",
    question("drag-and-drop", [{ category: "1", item: "12" }]),
    [{ category: "11", item: "2" }],
    { correct: false, evalAnswers: [false] },
  ],
  [
    "choices in another order",
    question("true-false", ["b", "a"]),
    ["a", "b"],
    { correct: true, userAnswer: ["a", "b"] },
  ],
  ["capitals that sort first", question("multiple-choice", ["a", "b"]), ["B", "a"], { correct: false }],
  [
    "one of several accepted short answers",
    question("short-answer", cities, cityTexts, { allowVariants: true }),
    ["Paris"],
    { correct: true, evalAnswers: [true], feedback: ["The capital."] },
  ],
  ["the same without variants", question("short-answer", cities, cityTexts), ["Paris"], { correct: false }],
  [
    "an exercise's number",
    question("arithmetic-interactive", ["123"]),
    "123",
    { correct: false, evalAnswers: [false] },
  ],
])("%s", (_, evalData, userInput, verdict) => {
  // Marking sorts lists in place for some types. This copy reveals it if the sorting reaches the
  // question's own answer, as it could with ["b", "a"].
  const given = structuredClone(evalData);
  expect(grade(evalData, { userInput }, practiceGrader)).toMatchObject(verdict);
  expect(evalData).toEqual(given);
});

/**
 * Under the strict policy "apple" isn't accepted for "apples"; without it, singular and plural are
 * equal.
 */
const strictly: LearnerAnswer = {
  userInput: ["apple"],
  policies: [{ name: "strict-grammar-check", value: true }],
};

// Each row grades the same answer twice. In the first, 0.33333 and 0.3333 both round to 0.333, but
// the preview grader doesn't round for multiple choice.
test.each<[what: string, question: EvalData, answer: LearnerAnswer, practice: object, preview: object]>([
  [
    "round numbers",
    question("multiple-choice", ["0.33333"]),
    { userInput: ["0.3333"] },
    { correct: true },
    { correct: false },
  ],
  [
    "welcome a discussion",
    question("discussion", ["a"]),
    { userInput: ["c", "b"] },
    { correct: true, correctAnswer: ["c", "b"] },
    { correct: false, correctAnswer: ["a"] },
  ],
  [
    "name the correct options",
    question("multiple-choice", ["A"], capitals),
    { userInput: ["C"] },
    { feedback: ["No."] },
    { feedback: ["No."], correctFeedback: [{ option: "A", feedback: "Yes." }] },
  ],
])("the graders differ where they %s", (_, evalData, answer, practice, preview) => {
  expect(grade(evalData, answer, practiceGrader)).toMatchObject(practice);
  expect(grade(evalData, answer, previewGrader)).toMatchObject(preview);
  // Checked for the key itself, since the practice grader must leave it out and not merely return
  // an empty list.
  expect(grade(evalData, answer, practiceGrader)).not.toHaveProperty("correctFeedback");
});

const group = (category: string, ...items: string[]) => items.map((item) => ({ category, item }));
// The category names differ by a plural as well, so a lenient comparison alone would accept every
// item of the first row in either group.
test.each<[what: string, first: string[], second: string[]]>([
  ["a plural", ["cat", "dog"], ["cats", "dogs"]],
  ["the letter case", ["Co", "No"], ["CO", "NO"]],
])("items that differ by %s alone belong where they belong", (_, first, second) => {
  const evalData = question("drag-and-drop", [...group("One", ...first), ...group("Ones", ...second)]);
  const verdictOn = (userInput: object[]) => grade(evalData, { userInput }, practiceGrader);
  // The pairs are given in reverse group order and still count, because an entry may match a
  // correct pair at any place.
  expect(verdictOn([...group("Ones", ...second), ...group("One", ...first)])?.correct).toBe(true);
  // Here the items are swapped between the groups, and not one of them may count as right.
  expect(verdictOn([...group("One", ...second), ...group("Ones", ...first)])?.evalAnswers).not.toContain(
    true,
  );
});

test("options that differ by letter case alone are two; a key in other letters than the answer's still counts", () => {
  const own = [option("A", "T", "large"), option("a", "F", "small")];
  const verdictOn = (options: AuthoredOption[], key: string) =>
    grade(question("multiple-choice", ["A"], options), { userInput: [key] }, practiceGrader);
  // "a" is an option of its own here, so it must not pass as "A", and the feedback must come from
  // "small".
  expect(verdictOn(own, "a")).toMatchObject({ correct: false, feedback: ["small"] });
  // No option reads "A" here, so the chosen "a" is accepted for it despite the letter case.
  expect(verdictOn([option("a", "T"), option("b", "F")], "a")).toMatchObject({ correct: true });
});

test("the question's own policies count before those of the answer", () => {
  // An empty list still counts as the question's own policies: the fallback applies only to null
  // or undefined, so the strict policy of the answer is not used.
  const own = { policies: [] };
  expect(grade(question("short-answer", ["apples"]), strictly, practiceGrader)?.correct).toBe(false);
  expect(grade(question("short-answer", ["apples"], [], own), strictly, practiceGrader)?.correct).toBe(true);
});

test("without a readable answer there is no verdict", () => {
  const log = vi.fn();
  // Only the log is replaced, so that the messages can be checked in order.
  const grader: Grader = { ...practiceGrader, log };
  expect(grade(question("short-answer", ["a"]), { userInput: "abc" }, grader)).toBeNull();
  // A missing input is read as an empty text, which is not valid JSON, so it fails just as "abc"
  // does.
  expect(grade(question("short-answer", ["a"]), {}, grader)).toBeNull();
  expect(grade(question("short-answer", ""), { userInput: ["a"] }, grader)).toBeNull();
  // The learner's answer is read first, so the message about the correct answer appears only for
  // the last call, where the input was readable.
  expect(log.mock.calls.flat()).toEqual([
    "Unable to convert user answer to array object",
    "Unable to convert user answer to array object",
    "Unable to convert correct answer to array object",
  ]);
});
