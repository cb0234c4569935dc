import type { AuthoredQuestion } from "../../assessment/authored";
import { questionsOfSet, rowMap, rowsOf } from "./by-hand/state";
import { totalOf } from "./sets/state";
import type { BuilderState } from "./state";

/** The quiz as other scripts know it. */
export function testObject({ quiz, sets, questions }: Pick<BuilderState, "quiz" | "sets" | "questions">) {
  const { collectionCreatorID, ...record } = quiz;
  const rows = ([encodedID, found]: [string, AuthoredQuestion[] | undefined]) =>
    found ? [[encodedID, rowMap(rowsOf(found, questionsOfSet(quiz, encodedID)))]] : [];
  return {
    ...record,
    items: sets.map(({ encodedID, title, count, total, isPicked, handle }) => ({
      encodedID,
      title,
      count,
      totalQuestions: total,
      userSelectedQuestions: isPicked,
      handle,
    })),
    itemsInput: quiz.itemsInput.map((set) => ({ ...set, userSelectedQuestions: Boolean(set.items?.length) })),
    noQuestions: totalOf(sets),
    selected_questions: Object.fromEntries(quiz.totalItems.map((id) => [id, true as const])),
    questions_by_eids: Object.fromEntries(Object.entries(questions).flatMap(rows)),
  };
}
