/*
 * Checks the percentages for questions in different stages of work. Each row lays some fields over
 * a new question and lists the total, then answers, help and tags.
 */
import { expect, test } from "vitest";
import { answerPlace } from "../../rich-text";
import { firstAnswers } from "../kinds/answers";
import { emptyBlank } from "../kinds/blanks/state";
import { newQuestion } from "../state";
import { completenessOf } from "./state";

/**
 * The first option is the correct one and all have feedback, so the texts alone decide whether the
 * options suffice.
 */
const options = (...texts: string[]) => ({
  ...firstAnswers["multiple-choice"],
  options: texts.map((text, id) => ({
    id,
    text,
    isCorrect: id === 0,
    feedback: "Because.",
    remedialConcept: "",
  })),
});

const withFeedback = (number: number) => ({ ...emptyBlank(number), feedback: "Yes.", feedbackWrong: "No." });

// Shares are rounded down: 100, 50 and 20 average 56.67 and give 56, while 100, 100 and 60 give
// 86. The rows with too few options or an empty correct one show that written feedback earns
// nothing while the options themselves are unfinished.
test.each([
  ["nothing", {}, [0, 0, 0, 0]],
  [
    "all but feedback, and a concept",
    {
      stem: "<p>Why?</p>",
      answers: options("a", "b", "c", "d"),
      hints: [{ id: "hint_1", text: "So." }],
      concepts: [{ encodedID: "A" }],
    },
    [56, 100, 50, 20],
  ],
  [
    "two blanks with all feedback, a hint, concept, grade and search term",
    {
      stem: `<p>${answerPlace({ number: 1, html: "cat" })} ${answerPlace({ number: 2, html: "mat" })}</p>`,
      answers: { type: "fill-in-the-blanks" as const, blanks: [1, 2].map(withFeedback) },
      hasFeedback: true,
      hints: [{ id: "hint_1", text: "Purr." }],
      concepts: [{ encodedID: "A" }],
      grades: ["3"],
      searchTerms: "cats",
    },
    [86, 100, 100, 60],
  ],
  ["too few options, with feedback", { answers: options("a", "b"), hasFeedback: true }, [0, 0, 0, 0]],
  [
    "a correct option that is empty",
    { answers: options("", "b", "c", "d"), hasFeedback: true },
    [0, 0, 0, 0],
  ],
  ["search terms that can't be saved", { searchTerms: ";a" }, [0, 0, 0, 0]],
])("completeness with %s", (_, fields, [total, answers, help, tags]) => {
  expect(completenessOf({ ...newQuestion, ...fields })).toEqual({ total, answers, help, tags });
});
