/*
 * Holds the sample questions, each with its key beside it. `options` builds the kinds with
 * lettered answers from parallel lists, and the other kinds are written out in full. The page that
 * shows them takes `key` both for the evaluation data and for the right answers, so stem, options
 * and key of a sample have to agree.
 */
import type { EvalData, QuestionInstance } from "../../src/assessment/records";

/**
 * The omitted fields are filled in where the question is asked: both ids are fixed there, and
 * `evalData` is made from `key`.
 */
export interface Sample extends Omit<QuestionInstance, "_id" | "questionID" | "evalData"> {
  /** The right answers. */
  key: EvalData["instance"];
}

/**
 * Sets the limit for `options`: a fifth text would find no letter, and the `!` would hide that
 * from the type check.
 */
const LETTERS = ["A", "B", "C", "D"];

/**
 * The attribute holds the formula percent-encoded, so that a quotation mark in it cannot end the
 * attribute: `\frac{1}{2}` becomes `%5Cfrac%7B1%7D%7B2%7D`. Between the marks it stands as it is.
 */
const formula = (tex: string) =>
  `<span class="x-zembra-mathEditor" data-tex="${encodeURIComponent(tex)}">@$${tex}@$</span>`;

/**
 * `right` names letters, not texts, and `comments` runs parallel to `texts`. In the true-false
 * sample `right` is `["A"]` with a single comment: A becomes "T" with that comment, B becomes "F"
 * with an empty one. The key's `displayText` is the letter, while the learner's option has the
 * text.
 */
function options(stem: string, texts: string[], right: string[], comments: string[] = []) {
  return {
    stem: { displayText: `<p>${stem}</p>` },
    responseObjects: texts.map((displayText, index) => ({
      displayText,
      optionKey: LETTERS[index]!,
      orderText: LETTERS[index]!,
    })),
    key: {
      answer: right,
      responseObjects: texts.map((_, index) => ({
        displayText: LETTERS[index]!,
        isCorrect: right.includes(LETTERS[index]!) ? "T" : "F",
        feedback: comments[index] ?? "",
      })),
    },
  };
}

/**
 * Stem, options and key of the drag-and-drop sample are all made from this list, and an item's
 * text is also its `optionKey`. The order counts: places 0 and 1 belong to `To eat`, place 2 to
 * `To count`, and `dropCount` repeats these numbers, so a new item means a change there too.
 */
const items = ["apple", "carrot", formula("\\frac{1}{2}")];

export const samples: Sample[] = [
  {
    questionTypeName: "multiple-choice",
    ...options(
      `A line falls 3 units for every 2 units to the right. What is its slope?`,
      [
        formula("\\frac{3}{2}"),
        formula("-\\frac{3}{2}"),
        formula("-\\frac{2}{3}"),
        "It has no slope, since it falls",
      ],
      ["B"],
      [
        "Look again: does the line climb or fall?",
        "Rise over run, and the rise is negative.",
        "That is run over rise.",
        "Only a vertical line has no slope.",
      ],
    ),
  },
  {
    questionTypeName: "true-false",
    ...options(
      "Two parallel lines have the same slope.",
      ["True", "False"],
      ["A"],
      ["Exactly: they never meet."],
    ),
  },
  {
    questionTypeName: "select-all-that-apply",
    ...options(
      "Which of these numbers are prime?",
      ["2", "9", "11", "13"],
      ["A", "C", "D"],
      ["The only even one.", "Three times three.", "", ""],
    ),
  },
  {
    questionTypeName: "discussion",
    ...options(
      "Is zero a natural number?",
      ["Yes", "No"],
      ["A"],
      ["Many books count from zero, above all in computing.", "Many books count from one, as people do."],
    ),
  },
  {
    questionTypeName: "short-answer",
    stem: { displayText: "<p>What is the capital of France?</p>" },
    key: {
      answer: ["Paris"],
      responseObjects: [{ displayText: "Paris", isCorrect: "T", feedback: "On the river Seine." }],
    },
  },
  {
    questionTypeName: "fill-in-the-blanks",
    stem: {
      displayText:
        "<p>A triangle has @@ANS_SEQ@@ sides, a square has @@ANS_SEQ@@, and a circle has @@ANS_SEQ@@.</p>",
    },
    isAnswerNumeric: [true, true, false],
    key: {
      answer: ["3", ["4", "four"], "none"],
      responseObjects: [
        { displayText: "3", feedback: "As its name says.", feedbackWrong: "Count its corners." },
        { displayText: "4", feedback: "", feedbackWrong: "Think of a window." },
        { displayText: "none", feedback: "", feedbackWrong: "It has no corner at all." },
      ],
    },
  },
  {
    questionTypeName: "highlight-the-words",
    stem: {
      displayText:
        "<p>Find the verbs.</p><p>Yesterday I @@ANS_SEQ@@ to the market in order to @@ANS_SEQ@@ some bread.</p>",
    },
    key: {
      answer: [
        { answer: "went", ansSeq: 1 },
        { answer: "buy", ansSeq: 2 },
      ],
      responseObjects: [
        {
          displayText: "went",
          ansSeq: 1,
          feedback: "<i>Went</i> is the past of <i>go</i>.",
          feedbackWrong: "What did I do?",
        },
        {
          displayText: "buy",
          ansSeq: 2,
          feedback: "<i>Buy</i> says what for.",
          feedbackWrong: "What was it for?",
        },
      ],
    },
  },
  {
    questionTypeName: "drag-and-drop",
    stem: {
      displayText: `<p>Where does each belong?</p><p>${items
        .map((item) => `<span class="drag-item@@@placeholder@@@">${item}</span>`)
        .join(" ")}</p>`,
    },
    responseObjects: items.map((item, index) => ({ displayText: item, optionKey: item, ansSeq: index + 1 })),
    categories: ["To eat", "To count"],
    dropCount: { "To eat": 2, "To count": 1 },
    key: {
      answer: items.map((item, index) => ({ category: index < 2 ? "To eat" : "To count", item })),
      responseObjects: items.map((item, index) => ({
        displayText: item,
        ansSeq: index + 1,
        category: index < 2 ? "To eat" : "To count",
        feedback: "Well sorted.",
        feedbackWrong: "Have another look at this group.",
      })),
    },
  },
];
