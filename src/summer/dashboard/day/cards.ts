import { findBranch } from "../../../content/catalogue";
import type { CardPractice, SummerDayCards } from "../../../content/summer";

/** What a card of the day shows. */
export interface Card {
  /** Encoded id, such as "MAT.ALG". */
  branch: string;
  subject: string;
  title: string;
  practice: CardPractice;
  /** Null before the member has begun. */
  percent: number | null;
  /** Right answers to the goal. */
  left: number;
  /** There are questions left that the member hasn't had. */
  hasQuestions: boolean;
}

export const goal = (): number => assessment_configs.korvella.goal_per_concept;

export const correctAnswers = ({ pointsAndAwards }: CardPractice): number =>
  pointsAndAwards?.correctAnswers ?? 0;

export const isComplete = (practice: CardPractice): boolean => correctAnswers(practice) >= goal();

export const practicesOf = ({ tests = {} }: SummerDayCards): CardPractice[] =>
  Object.values(tests).map(({ practice }) => practice);

export function cardOf(branch: string, practice: CardPractice): Card {
  const { title = "", questionsCount, availableQuestionsCount, pointsAndAwards } = practice;
  // A practice with fewer questions than the goal is complete with all of them.
  const wanted = Math.min(questionsCount || goal(), goal());
  const score = correctAnswers(practice);
  return {
    branch,
    subject: subjectOf(branch),
    title: title.replace(/ Practice$/, ""),
    practice,
    percent: pointsAndAwards ? percentage(score, wanted) : null,
    left: Math.max(0, wanted - score),
    hasQuestions: Boolean(availableQuestionsCount),
  };
}

export const subjectOf = (branch: string): string => findBranch(branch)?.name ?? "";

const percentage = (score: number, wanted: number): number =>
  Math.min(100, Math.round(Math.trunc((score / wanted) * 1000) / 10));

/** The branches in the order of their cards, complete ones last. The practice `staying` counts as not complete yet. */
export function orderOf({ tests = {} }: SummerDayCards, staying = ""): string[] {
  const isLast = (branch: string) => {
    const { practice } = tests[branch]!;
    return isComplete(practice) && practice._id !== staying;
  };
  const branches = Object.keys(tests);
  return [...branches.filter((branch) => !isLast(branch)), ...branches.filter(isLast)];
}
