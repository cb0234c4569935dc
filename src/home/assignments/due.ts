import { daysBetween, wallClockTime } from "../../platform/dates";

/** When an assignment is due, in words. */
export interface Due {
  text: string;
  /** The date itself, where the words don't name it. */
  date?: string;
  isPast: boolean;
}

// Made once, since that takes longer than all else in a row of the list.
const dates = new Intl.DateTimeFormat("en-US", {
  month: "long",
  day: "numeric",
  year: "numeric",
  timeZone: "UTC",
});

/** "June 19, 2017", whatever the time zone. */
const dateText = (day: Date) => dates.format(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate()));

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
