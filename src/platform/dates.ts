/** Milliseconds. */
const DAY = 24 * 60 * 60 * 1000;

/**
 * The date and time that a text names, on this device's clock. Whoever sets a day as due means that day wherever
 * the learner is, so that the zone which the service wrote behind it counts for nothing.
 */
export function wallClockTime(text: string): Date {
  const [, day, time = "00:00"] =
    /^(\d{4}-\d\d-\d\d)(?:[T ](\d\d:\d\d(?::\d\d(?:\.\d{1,3})?)?))?/.exec(text.trim()) ?? [];
  return new Date(`${day}T${time}`);
}

/** Counts whole days of the calendar: from 23:59 to 00:01 is one. Not a number where a date isn't valid. */
export const daysBetween = (from: Date, to: Date): number =>
  // A day on which the clocks change is an hour longer or shorter.
  Math.round((midnight(to).getTime() - midnight(from).getTime()) / DAY);

/** The beginning of the day, on this device's clock. */
const midnight = (date: Date): Date => new Date(date.getFullYear(), date.getMonth(), date.getDate());

/** "2026-03-09", on this device's calendar. */
export function localDate(date: Date): string {
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

export const twoDigits = (number: number): string => String(number).padStart(2, "0");
