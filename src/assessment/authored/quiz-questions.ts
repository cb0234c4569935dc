import type { QuestionTypeName } from "../records";
import type { CountedNode, LevelCounts, TypeCounts } from ".";

/** Whether a quiz takes questions of a kind. Requests name the kinds in this order. */
const inQuizzes: Record<QuestionTypeName, boolean> = {
  "multiple-choice": true,
  "true-false": true,
  "short-answer": true,
  "select-all-that-apply": true,
  "fill-in-the-blanks": true,
  "highlight-the-words": true,
  "drag-and-drop": true,
  discussion: true,
  "geometry-interactive": false,
  "arithmetic-interactive": false,
};

/** The kinds that a quiz takes. */
export const QUIZ_TYPES = (Object.keys(inQuizzes) as QuestionTypeName[]).filter((type) => inQuizzes[type]);

/** How many questions there are for a quiz, the member's own among them. */
export function questionsIn(counts: TypeCounts & { privateQuestionsCount?: TypeCounts }, own?: TypeCounts) {
  const { privateQuestionsCount: within } = counts;
  // The service counts the member's questions of this kind among the others already.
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
