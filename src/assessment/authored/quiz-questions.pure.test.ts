import { expect, test } from "vitest";
import { questionsByConcept, questionsIn } from "./quiz-questions";

const three = { easy: 1, medium: 1, hard: 1 };
const one = { easy: 0, medium: 1, hard: 0 };

test.each([
  ["kinds that quizzes don't take", { "short-answer": three, "arithmetic-interactive": three }, undefined, 3],
  ["levels that are missing, or text", { "true-false": { easy: "2", hard: "" } }, undefined, 2],
  ["the member's own, apart", { discussion: one }, { "highlight-the-words": three }, 4],
  [
    "the member's own, inside the record",
    { discussion: one, privateQuestionsCount: { "highlight-the-words": three, discussion: one } },
    undefined,
    2,
  ],
])("questions for a quiz: %s", (_, counts, own, sum) => {
  expect(questionsIn(counts as object, own)).toBe(sum);
});

test("a concept that stands twice in a tree keeps its first count", () => {
  const concept = (count: object) => ({ encodedID: "MAT.ALG.130", questionsCount: { "true-false": count } });
  const tree = { contains: [{ contains: [concept(three)] }, concept(one), { encodedID: "MAT.ALG.140" }] };
  expect(questionsByConcept(tree as object)).toEqual({ "MAT.ALG.130": 3, "MAT.ALG.140": 0 });
});
