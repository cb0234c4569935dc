import { expect, test } from "vitest";
import type { AuthoredType, QuestionContent } from "../../../assessment/authored";
import { firstState, newQuestion, type Question } from "../state";
import { formOf, withRecord } from "./record";
import { type StatedQuestion, statedQuestion, withStated } from "./stated";

const state = (question: Question) => ({ ...firstState, question });
const stated = (question: Partial<Question>) => statedQuestion(state({ ...newQuestion, ...question }));

const option = (displayText: string, isCorrect: "T" | "F", more = {}) => ({
  displayText,
  isCorrect,
  ...more,
});
const marked = { displayText: "<p>@@ANS_SEQ@@ and @@ANS_SEQ@@</p>" };

test.each<[AuthoredType, QuestionContent]>([
  [
    "multiple-choice",
    {
      stem: { displayText: "<p>Which?</p>" },
      responseObjects: [
        option("a", "T", { displayOrder: 1, feedback: "Yes." }),
        option("b", "F", { displayOrder: 2 }),
      ],
      solution: "a",
    },
  ],
  [
    "fill-in-the-blanks",
    {
      stem: marked,
      responseObjects: [
        option("one", "T", { ansSeq: 1, variations: ["1"] }),
        option("two", "T", { ansSeq: 2 }),
      ],
    },
  ],
  [
    "drag-and-drop",
    {
      stem: marked,
      responseObjects: [
        option("owl", "T", { ansSeq: 2, category: "Birds", displayOrder: 1 }),
        option("rock", "F", { ansSeq: 1, category: "", displayOrder: 2 }),
      ],
    },
  ],
])("what others are told of a question (%s) and hand back says the same", (name, questionData) => {
  const tags = { grades: ["8"], searchTerms: ["line", "slope"], level: "hard" as const, source: "A book" };
  const policies = [{ name: "shuffle_options", value: false }];
  const record = { _id: "q", questionType: { name }, questionData, policies, encodedIDs: ["A"], tags };
  const question = withRecord(newQuestion, record);
  const told = statedQuestion(state(question));
  expect(told).toMatchObject({
    questionId: "q",
    questionType: name,
    encodedIDs: ["A"],
    searchTerms: ["line", "slope"],
  });
  expect(told.questionData.stem).toEqual(questionData.stem);

  const names = ["questionType", ...Object.keys(told)] as (keyof StatedQuestion)[];
  const again = names.reduce((before, field) => withStated(before, field, told[field]), newQuestion);
  expect(formOf(again, firstState)).toEqual(formOf(question, firstState));
});

test("others know variables and hints by their ids, and leave a gap for what is gone", () => {
  const x = { id: "variable_0", name: "x", ruleType: "const", rules: "1" } as const;
  const question = { ...newQuestion, variables: [x], hints: [{ id: "hint_1", text: "Think." }] };
  expect(stated(question)).toMatchObject({
    variable: { variable_0: { name: "x", ruleType: "const", rules: "1", type: "number" } },
    hints: { hint_1: "Think." },
  });
  expect(withStated(question, "hints", { hint_1: null, hint_2: "Twice." }).hints).toEqual([
    { id: "hint_2", text: "Twice." },
  ]);
  expect(withStated(question, "searchTerms", ["line", "slope"]).searchTerms).toBe("line;slope");
});
