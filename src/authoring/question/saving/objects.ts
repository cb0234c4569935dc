import type { AuthoredQuestion, QuestionContent } from "../../../assessment/authored";
import { addQuestion, type QuestionForm, updateQuestion } from "../../../assessment/questions";
import { variableFields } from "../record";
import { state } from "../store";

/** A component of an interactive lesson, as the page that holds the lesson gives it. */
export interface LessonComponent {
  component: QuestionContent;
  info: { title: string; imgUrl?: string; tags?: unknown };
}

/** Stores it as a question of its own; with an id, in the place of the one that has it. */
export async function storeComponent(
  { component, info }: LessonComponent,
  questionId = "",
): Promise<AuthoredQuestion> {
  const { question, encodedID, impersonateMemberID } = state();
  const fields: QuestionForm = {
    questionTypeName: "ilo-component",
    questionData: JSON.stringify({ ...component, stem: { displayText: info.title } }),
    previewImageUrl: info.imgUrl,
    searchTerms: info.tags,
    ...variableFields(question.variables),
  };
  if (questionId) return (await updateQuestion(questionId, { ...fields, questionId })).question;
  const place = {
    ...(encodedID && { encodedIDs: encodedID }),
    ...(impersonateMemberID && { impersonateMemberID }),
  };
  return (await addQuestion({ ...fields, ...place })).question;
}
