import type { QuestionForm } from "../../../assessment/questions";

/** The fields in which a question differs from what it was. */
export function changesOf(form: QuestionForm, before: QuestionForm): QuestionForm {
  const names = new Set([...Object.keys(form), ...Object.keys(before)]);
  return Object.fromEntries(
    [...names].filter((name) => form[name] !== before[name]).map((name) => [name, form[name]]),
  );
}

export const isSame = (form: QuestionForm, before: QuestionForm): boolean =>
  Object.keys(changesOf(form, before)).length === 0;

/** What an update sends: what changed, and what the service needs to make sense of it. */
export function updateOf(form: QuestionForm, stored: QuestionForm): QuestionForm {
  const changes = changesOf(form, stored);
  return {
    ...Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined)),
    questionTypeName: form.questionTypeName,
    ...("questionVariables" in changes && { generative: form.generative }),
  };
}
