import { expect, test } from "vitest";
import { firstQuestion, type QuestionState, type RunKind, shownControls } from "./state";

const practice: RunKind = { isAdaptive: false, isGuidedPractice: false, mobileView: false, hasNext: false };
const adaptive = { ...practice, isAdaptive: true };
const guided = { ...practice, isGuidedPractice: true };
const asks: QuestionState = { ...firstQuestion, mode: "question" };
const tells: QuestionState = { ...firstQuestion, mode: "feedback" };

test.each<[string, Partial<QuestionState>, RunKind, string[]]>([
  ["a choice in a practice", asks, practice, ["skipQuestion"]],
  [
    "a text on a phone",
    { ...asks, hasCheckButton: true },
    { ...practice, mobileView: true },
    ["submitResponse"],
  ],
  ["a choice in adaptive practice", asks, adaptive, []],
  ["the last question", { ...asks, isLast: true }, practice, []],
  ["a result", tells, practice, ["nextQuestion"]],
  ["the last result", { ...tells, isLast: true }, practice, ["submitQuiz"]],
  ["the last result of adaptive practice", { ...tells, isLast: true }, adaptive, ["nextQuestion"]],
  [
    "a result while the next question comes",
    { ...tells, isFetching: true },
    adaptive,
    ["nextQuestionSpinner"],
  ],
  ["a result before a pause", { ...tells, isPaused: true }, adaptive, ["nextQuestionSpinner"]],
  ["a result without network", { ...tells, isOffline: true }, adaptive, ["retrySubmit"]],
  [
    "a wrong answer in guided practice",
    { ...tells, canTryAgain: true },
    { ...guided, hasNext: true },
    ["tryAgain"],
  ],
  ["a right answer in guided practice", tells, { ...guided, hasNext: true }, ["nextQuestion"]],
  ["the end of guided practice", { ...tells, isLast: true }, guided, []],
  ["a quiz answered through", { ...asks, isAnsweredThrough: true }, practice, ["submitQuiz"]],
])("%s has its controls", (_, question, run, expected) => {
  const shown = shownControls({ ...firstQuestion, ...question }, run);
  expect(Object.keys(shown).filter((id) => shown[id])).toEqual(expected);
});
