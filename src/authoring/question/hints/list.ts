import type { Hint, Question } from "../state";

/** Counts on from the highest number, so that no two hints get the same id. Other pages name theirs as they like. */
export function withNewHint(question: Question, text: string): Question {
  const numbers = question.hints.map(({ id }) => Number(id.split("_")[1]) || 0);
  return { ...question, hints: [...question.hints, { id: `hint_${Math.max(0, ...numbers) + 1}`, text }] };
}

export const withChangedHint = (question: Question, changed: Hint): Question => ({
  ...question,
  hints: question.hints.map((hint) => (hint.id === changed.id ? changed : hint)),
});

export const withoutHint = (question: Question, id: string): Question => ({
  ...question,
  hints: question.hints.filter((hint) => hint.id !== id),
});
