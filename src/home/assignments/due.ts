import { daysBetween, wallClockTime } from "../../platform/dates";

/** When an assignment is due, in words. */
export interface Due {
  text: string;
  /** The date itself, where the words don't name it. */
  date?: string;
  isPast: boolean;
}

/** "June 19, 2017" */
const dateText = (day: Date) =>
  day.toLocaleDateString("en-US", { month: "long", day: "numeric", year: "numeric" });

/** Counts days of the learner's own calendar, in whichever time zone that is. */
export function dueOf(due = "", today = new Date()): Due {
  const day = wallClockTime(due);
  const days = daysBetween(today, day);
  if (Number.isNaN(days)) return { text: "No due date", isPast: false };
  const date = dateText(day);
  const isPast = days < 0;
  if (isPast) return { text: `Due ${date}`, isPast };
  if (days === 0) return { text: `Due today (${date})`, isPast };
  if (days === 1) return { text: `Due tomorrow (${date})`, isPast };
  return { text: `Due in ${days} days`, date, isPast };
}
