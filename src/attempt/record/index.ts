/*
 * Gives the rest of the player its reads and small changes of the live attempt record. Plain
 * fields go through `write`, which copies them onto the one shared object. Hints and the solution
 * are changed in place instead, so code that already holds them sees the new marks.
 */
import { type Hint, type TestData, testData, write } from "./test-data";

export type { Encouragement, EvalResult, GivenAnswer, Hint, ShownAnswer, TestData } from "./test-data";
export { ATTEMPT_STATUS_CODES, testData } from "./test-data";

export const getTestData = (): TestData => testData;
export const getTestScoreId = (): string => testData.testScoreID;
export const getTestScore = (): number => testData.testScore;

export function setTestDataByValue<Name extends keyof TestData>(name: Name, value: TestData[Name]): void {
  write({ [name]: value });
}

export function setPreview(preview: boolean): void {
  write({ isPreview: preview });
}

export const getHint = (): Hint[] => testData.hints;

export function getHintByIndex(index: number): Hint | false {
  return testData.hints[index] ?? false;
}

export function setHintAsViewed(index: number): void {
  const hint = testData.hints[index];
  if (!hint) return;
  hint.viewed = true;
  // `??=` keeps the time of the first view; a later call leaves it as it was.
  hint.viewedTime ??= Date.now();
}

export function setHintAsReviewed(index: number): void {
  const hint = testData.hints[index];
  if (hint) hint.reviewed = true;
}

/** The solution's markup, or false when the question has none. */
export function getSolution(): string | false {
  return testData.solution.content ?? false;
}

export function setSolutionAsViewed(): void {
  // A question without a solution has `{}` here, and the key check keeps it empty.
  if ("viewed" in testData.solution) testData.solution.viewed = true;
}

export function setSolutionAsMarked(): void {
  if ("marked" in testData.solution) testData.solution.marked = true;
}
