import type { QuestionForm } from "../../../assessment/authored/questions";

/** The fields in which a question differs from what it was. */
export function changesOf(form: QuestionForm, before: QuestionForm): QuestionForm {
  const names = new Set([...Object.keys(form), ...Object.keys(before)]);
  return Object.fromEntries(
    [...names].filter((name) => form[name] !== before[name]).map((name) => [name, form[name]]),
  );
}

export const isSame = (form: QuestionForm, before: QuestionForm): boolean =>
  Object.keys(changesOf(form, before)).length === 0;

/**
 * What an update sends: what changed, and what the service needs to make sense of it. An empty field alone could be
 * one that isn't given, so a question from which something is gone is sent whole.
 */
export function updateOf(form: QuestionForm, stored: QuestionForm): QuestionForm {
  const changes = changesOf(form, stored);
  if (Object.values(changes).some((value) => value === undefined || value === "")) return form;
  return {
    ...changes,
    questionTypeName: form.questionTypeName,
    ...("questionVariables" in changes && { generative: form.generative }),
  };
}
