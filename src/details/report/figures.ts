import type { TestScore } from "../../assessment/records";

export interface Duration {
  value: number;
  unit: string;
}

/** Seconds, or minutes with one decimal. */
export function timeSpent(seconds = 0): Duration {
  const whole = Math.floor(seconds) || 0;
  if (whole <= 0) return { value: 0, unit: "" };
  if (whole < 60) return { value: whole, unit: whole === 1 ? "sec" : "secs" };
  const value = Math.round(whole / 6) / 10;
  return { value, unit: Math.round(value) === 1 ? "min" : "mins" };
}

const LEAST_SKILL = -4;
const MOST_SKILL = 4;

/** Since then, attempts have a skill level. Earlier ones may say 0 though none was measured. */
const LEVELS_BEGAN = new Date(2015, 6, 29, 11, 13);

/** Percent of the way from the least skill to the most; null where it isn't known. */
export function skillLevel({ theta, updated }: Pick<TestScore, "theta" | "updated">): number | null {
  if (theta === undefined || Number.isNaN(theta)) return null;
  if (theta === 0 && !(new Date(updated ?? "") > LEVELS_BEGAN)) return null;
  const percent = ((theta - LEAST_SKILL) / (MOST_SKILL - LEAST_SKILL)) * 100;
  return Math.min(100, Math.max(4, percent));
}

export const skillColor = (percent: number): string => (percent >= 41 ? "#6dc8ed" : "#ed6d6d");
