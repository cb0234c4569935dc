/*
 * Puts times into words for display, either as an age or as a clock time or date. Both functions
 * measure whole minutes through the same helper and give "" for an unreadable time.
 */
import { twoDigits } from "../../platform/dates";

export const monthNames = [
  "January",
  "February",
  "March",
  "April",
  "May",
  "June",
  "July",
  "August",
  "September",
  "October",
  "November",
  "December",
];

const MINUTE = 60_000;

/** How long ago something was, in a long and in a short form; "" for what is no date. */
export function getTimeDifference(
  time: string,
  now: string | Date = new Date(),
): { big: string; small: string } | "" {
  const from = new Date(time);
  const to = new Date(now);
  if (Number.isNaN(from.getTime())) return "";
  const minutes = minutesBetween(from, to);
  if (minutes === 0) return { big: "Just Now", small: "Just Now" };
  if (minutes < 60) return ago(minutes, "min", "m");
  const hours = Math.round(minutes / 60);
  // Each unit is rounded from the one before, already rounded: 1410 minutes are 23.5 hours, which
  // round to 24 and so come out as "1 day ago".
  if (hours < 24) return ago(hours, "hour", "h");
  const days = Math.round(hours / 24);
  // Day 0 of the next month is the last day of this one, so months begin at 28 to 31 days,
  // depending on the month of `now`.
  const daysInMonth = new Date(to.getFullYear(), to.getMonth() + 1, 0).getDate();
  if (days < daysInMonth) return ago(days, "day", "d");
  const months = Math.round(days / daysInMonth);
  if (months < 12) return ago(months, "month", "mo");
  return ago(Math.round(months / 12), "year", "y");
}

/**
 * A time in the future counts as 0 minutes, so a device clock that runs behind gives "Just Now".
 */
const minutesBetween = (from: Date, to: Date): number =>
  Math.round(Math.max(0, to.getTime() - from.getTime()) / MINUTE);

const ago = (count: number, unit: string, short: string) => ({
  big: `${count} ${unit}${count === 1 ? "" : "s"} ago`,
  small: `${count}${short}`,
});

/** "Today, 09:05am" or "March 07, 2017", on this device's clock; "" for what is no date. */
export function getTimeInUserTimeZone(time: string): string {
  const date = new Date(time);
  if (Number.isNaN(date.getTime())) return "";
  const now = new Date();
  // This comes before the comparison of days, so 23:50 seen at 00:10 is still "Just Now".
  if (minutesBetween(date, now) < 60) return "Just Now";
  if (date.toDateString() !== now.toDateString()) {
    return `${monthNames[date.getMonth()]} ${twoDigits(date.getDate())}, ${date.getFullYear()}`;
  }
  const hour = date.getHours();
  // Hour 0 becomes 12am and hour 13 becomes 01pm.
  return `Today, ${twoDigits(hour % 12 || 12)}:${twoDigits(date.getMinutes())}${hour < 12 ? "am" : "pm"}`;
}
