import type { AuthoredOption, QuestionTypeName } from "../records";
import { type AnswerComparison, compareAnswer } from "./compare-answer";
import type { Same } from "./marking";

/** Answered by the keys of options; everywhere else the learner writes, or points at a place. */
const ANSWERED_BY_KEYS: QuestionTypeName[] = [
  "multiple-choice",
  "true-false",
  "select-all-that-apply",
  "discussion",
  "drag-and-drop",
];

interface Known {
  accepted?: unknown[];
  options?: AuthoredOption[];
}

/**
 * Compares entries by the question's rules. Two keys that stand in the question side by side are two options, however
 * alike they read: "cat" and "cats", or "Co" and "CO", may belong into different groups.
 */
export function sameEntry(
  type: QuestionTypeName,
  { accepted = [], options = [] }: Known,
  rules: Omit<AnswerComparison, "userAnswer" | "correctAnswer">,
): Same {
  const keys = [
    accepted,
    fieldOf(accepted, "category"),
    fieldOf(accepted, "item"),
    fieldOf(options, "displayText"),
  ];
  const lists = ANSWERED_BY_KEYS.includes(type) ? keys.map((list) => new Set(list.map(String))) : [];
  return (userAnswer, correctAnswer) => {
    const [one, other] = [String(userAnswer), String(correctAnswer)];
    const areTwoOptions = one !== other && lists.some((list) => list.has(one) && list.has(other));
    return !areTwoOptions && compareAnswer({ ...rules, userAnswer, correctAnswer });
  };
}

const fieldOf = (records: unknown[], name: string) =>
  records.map((record) => (record as Record<string, unknown> | null)?.[name]);
