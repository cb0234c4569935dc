import type { CountedNode, LevelCounts, TypeCounts } from "./authored";

/** The kinds that a quiz takes. */
export const QUIZ_TYPES = [
  "multiple-choice",
  "true-false",
  "short-answer",
  "select-all-that-apply",
  "fill-in-the-blanks",
  "highlight-the-words",
  "drag-and-drop",
  "discussion",
] as const;

/** How many questions there are for a quiz, the member's own among them. */
export function questionsIn(counts: TypeCounts & { privateQuestionsCount?: TypeCounts }, own?: TypeCounts) {
  const { privateQuestionsCount: within } = counts;
  // The service counts these among the others already.
  const withinOthers = within && { ...within, "highlight-the-words": undefined };
  return sumOf(counts) + sumOf(withinOthers) + sumOf(own);
}

const sumOf = (counts: TypeCounts = {}): number =>
  QUIZ_TYPES.reduce((sum, type) => sum + ofAllLevels(counts[type]), 0);

const ofAllLevels = ({ easy, medium, hard }: Partial<LevelCounts> = {}): number =>
  [easy, medium, hard].reduce<number>((sum, count) => sum + (Number.parseInt(`${count}`, 10) || 0), 0);

/** By encoded id, of all concepts in a tree. The first count of a concept holds. */
export function questionsByConcept(tree: Pick<CountedNode, "contains"> | undefined): Record<string, number> {
  const found: Record<string, number> = {};
  for (const node of tree?.contains ?? []) {
    const { encodedID, questionsCount = {}, privateQuestionsCount } = node;
    const counts = encodedID
      ? { [encodedID]: questionsIn(questionsCount, privateQuestionsCount) }
      : questionsByConcept(node);
    for (const [id, count] of Object.entries(counts)) found[id] ??= count;
  }
  return found;
}
