import type { Level } from "../questions/draft.ts";

/** How hard a level is, on the scale of a learner's skill: from -4 to 4. */
const difficulty: Record<Level, number> = { easy: -1, medium: 0.2, hard: 1.4 };

/** Everybody begins with the easy questions, with a skill bar that already looks friendly. */
export const firstSkill = -0.7;

/** The skill after an answer: an unexpected result moves it more than an expected one. */
export function skillAfter(skill: number, level: Level, correct: boolean): number {
  const expected = 1 / (1 + Math.exp(difficulty[level] - skill));
  const moved = skill + 0.5 * (Number(correct) - expected);
  return Math.max(-4, Math.min(4, Math.round(moved * 1000) / 1000));
}

/** The questions of the level that suits the skill best, among the levels that have any. */
export function suitable<Q extends { level: Level }>(questions: Q[], skill: number): Q[] {
  const distance = ({ level }: Q) => Math.abs(difficulty[level] - skill);
  const nearest = Math.min(...questions.map(distance));
  return questions.filter((question) => distance(question) === nearest);
}
