/*
 * Puts stored answers through `asAnswered` and compares the marked rows with short strings such as
 * "-blue". Each case gives a question and an answer; `marked` completes both, draws the returned
 * stem and response into one element and reads the rows back in document order. The expected lists
 * therefore check the order of the rows as well as their marks. The cases share the options,
 * blanks and items, which stay unchanged throughout.
 */
import { expect, test } from "vitest";
import type { QuestionInstance, Submission } from "../../assessment/records";
import { draw, html } from "../../platform/markup";
import { asAnswered } from "./as-answered";

/**
 * Only the kind is required: `marked` supplies ids and a stem, and a case adds options, categories
 * or its own stem where they matter.
 */
type Shown = Pick<QuestionInstance, "questionTypeName"> & Partial<QuestionInstance>;

/** Each marked answer on the page: "+" right, "-" wrong, in brackets what the learner missed. */
function marked(question: Shown, answer: Partial<Submission>): string[] {
  const page = document.createElement("div");
  const stem = { displayText: "What?" };
  // The case is spread last, so that its own stem replaces "What?".
  const questionInstance = { _id: "1", questionID: "1", stem, ...question };
  const shown = asAnswered({ answered: true, ...answer, questionInstance });
  // Both parts go into one page, so a mark is found whichever of the two holds it.
  draw(html`${shown.stem}${shown.response}`, page);
  return [...page.querySelectorAll(".feedback-row")].map((row) => {
    // Text content turns markup back into what is read, so "a&lt;b" gives "a<b". A row with none
    // of these elements throws and fails its case.
    const text = row.querySelector(".display-text, .answer, .textNode, .drag-item")!.textContent!.trim();
    const sign = row.matches(".correct-block") ? "+" : "-";
    // Missed is asked first: such a row gets brackets whatever its sign would be.
    return row.matches(".missed") ? `(${text})` : sign + text;
  });
}

/**
 * Keys go by position, so "C" is blue. A case may name an option by this key or by its text.
 */
const options = ["red", "green", "blue"].map((displayText, index) => ({
  displayText,
  optionKey: "ABC"[index]!,
}));
const blanks = { displayText: "<p>@@ANS_SEQ@@ and @@ANS_SEQ@@</p>" };
const items = ["ice", "steam", "rain"];
/**
 * The class attribute only has to begin with "drag-item" for `givenItems` to find an item, so it
 * works with the placeholder and, in a later case, without it.
 */
const drags = items.map((item) => `<span class="drag-item@@@placeholder@@@">${item}</span>`).join(" ");

// A case holds its name, the question, the answer and the rows. In the third, "C" and "A" were
// chosen with marks true and false; sorted by option the marks become false and true, hence "-red"
// and "+blue" around the missed "(green)". Without options, as in the first case, the missed "c"
// follows the mistake "b".
test.each<[string, Shown, Partial<Submission>, string[]]>([
  [
    "beside a wrong option stands a right one",
    { questionTypeName: "select-all-that-apply" },
    { correct: false, evalAnswers: [true, false], userAnswer: ["a", "b"], correctAnswer: ["a", "c"] },
    ["+a", "-b", "(c)"],
  ],
  [
    "an option is found by its key and by its text",
    { questionTypeName: "multiple-choice", responseObjects: options },
    { correct: false, userAnswer: ["C"], correctAnswer: ["red"] },
    ["(red)", "-blue"],
  ],
  [
    "options stay in the question's order, each with its own mark",
    { questionTypeName: "select-all-that-apply", responseObjects: options },
    { correct: false, evalAnswers: [true, false], userAnswer: ["C", "A"], correctAnswer: ["B", "C"] },
    ["-red", "(green)", "+blue"],
  ],
  [
    "true or false",
    { questionTypeName: "true-false" },
    { correct: false, userAnswer: ["True"], correctAnswer: ["False"] },
    ["-True", "(False)"],
  ],
  [
    "all that a blank accepts, also beside one left empty",
    { questionTypeName: "fill-in-the-blanks", stem: blanks },
    {
      correct: false,
      evalAnswers: [false, false],
      userAnswer: ["a<b", ""],
      correctAnswer: ["2", ["three", "3"]],
    },
    ["-a<b", "(2)", "-", "(three , 3 (any of these))"],
  ],
  [
    "all that a short answer accepts",
    { questionTypeName: "short-answer" },
    { correct: false, userAnswer: ["<b>x</b>"], correctAnswer: ["gas", "steam"] },
    ["-<b>x</b>", "(gas , steam (any of these))"],
  ],
  [
    "words where they stand in the text",
    {
      questionTypeName: "highlight-the-words",
      stem: { displayText: "<p>We <b>saw</b> @@ANS_SEQ@@ eat @@ANS_SEQ@@</p>" },
    },
    {
      correct: false,
      evalAnswers: [true, false],
      userAnswer: [
        { answer: "cats", index: 3 },
        { answer: "saw", index: 2 },
      ],
      correctAnswer: [{ answer: "cats" }, { answer: "mice" }],
    },
    ["-saw", "+cats", "(mice)"],
  ],
  [
    "words of an attempt that didn't keep their places",
    { questionTypeName: "highlight-the-words", stem: blanks },
    {
      correct: false,
      evalAnswers: [false],
      userAnswer: [{ answer: "and" }],
      correctAnswer: [{ answer: "cats" }, { answer: "mice" }],
    },
    ["-and", "(cats)", "(mice)"],
  ],
  [
    "items in their categories, without the options",
    { questionTypeName: "drag-and-drop", stem: { displayText: drags }, categories: ["Solid", "Other"] },
    {
      correct: false,
      evalAnswers: [false, true],
      userAnswer: [
        { category: "Other", item: "ice" },
        { category: "Other", item: "steam" },
      ],
      correctAnswer: [
        { category: "Solid", item: "ice" },
        { category: "Other", item: "steam" },
        { category: "Other", item: "rain" },
      ],
    },
    ["(ice)", "-ice", "(rain)", "+steam"],
  ],
  [
    "items without numbers",
    {
      questionTypeName: "drag-and-drop",
      stem: { displayText: drags.replaceAll("@@@placeholder@@@", "") },
      categories: ["Solid"],
    },
    { correct: true, userAnswer: [{ category: "Solid", item: "steam" }] },
    ["+steam"],
  ],
  [
    "items with signs that markup writes in two ways",
    {
      questionTypeName: "drag-and-drop",
      stem: { displayText: `<span class="drag-item">ice</span> <span class="drag-item">rain & hail</span>` },
      categories: ["Solid"],
    },
    {
      correct: false,
      evalAnswers: [false, true],
      userAnswer: ["ice", "rain & hail"].map((item) => ({ category: "Solid", item })),
    },
    ["-ice", "+rain & hail"],
  ],
  [
    "a kind that the app can't draw",
    { questionTypeName: "geometry-interactive" },
    { correct: false, userAnswer: ["3"], correctAnswer: ["4"] },
    ["-3", "(4)"],
  ],
])("what an answer looks like later: %s", (_, question, answer, expected) => {
  // The whole list is compared, so a surplus row fails as surely as a missing one.
  expect(marked(question, answer)).toEqual(expected);
});
