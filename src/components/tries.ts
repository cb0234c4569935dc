import { twoDigits } from "../platform/dates";
import { getFormattedTime } from "../runtime/formatting";

/** An attempt at a test, as a graph of several shows it. */
export interface Try {
  /** Counted from the first of all. */
  number: number;
  /** Counted back from the latest, which is 1. */
  offset: number;
  percent: number;
  right: number;
  questions: number;
  /** Such as "1.5 mins"; 0 when it is not known. */
  duration: string | 0;
  date: string;
}

interface Attempt {
  attemptNum?: number;
  score?: number;
  questionsCount?: number;
  duration?: number;
  created?: string;
}

/** The last so many of a member's attempts, which come with the latest first, in the order in which they were made. */
export const lastTries = (attempts: Attempt[], most: number): Try[] =>
  attempts
    .slice(0, most)
    .map(({ attemptNum, score = 0, questionsCount = 0, duration, created }, place) => ({
      number: attemptNum ?? attempts.length - place,
      offset: place + 1,
      percent: percentOf({ score, questionsCount }),
      right: score,
      questions: questionsCount,
      duration: getFormattedTime(duration),
      date: attemptDate(created),
    }))
    .reverse();

export const percentOf = ({ score = 0, questionsCount = 0 }: Attempt): number =>
  questionsCount > 0 ? Math.round((score / questionsCount) * 100) : 0;

/** "7/13/2016, 3:05 pm", on this device's clock. */
export function attemptDate(text?: string): string {
  if (!text) return "not submitted";
  const exact = new Date(text);
  // Some browsers don't read fractions of a second with more than three digits.
  const date = Number.isNaN(exact.getTime()) ? new Date(text.replace(/(\.\d{3})\d+/, "$1")) : exact;
  if (Number.isNaN(date.getTime())) return "NA";
  const hours = date.getHours();
  const time = `${hours > 12 ? hours - 12 : hours}:${twoDigits(date.getMinutes())} ${hours < 12 ? "am" : "pm"}`;
  return `${date.getMonth() + 1}/${date.getDate()}/${date.getFullYear()}, ${time}`;
}
