/*
 * Checks the wording of `dueOf` in three time zones, by switching the zone of the process and
 * passing a fixed "today".
 */
import { afterEach, expect, test } from "vitest";
import { dueOf } from "./due";

const zone = process.env.TZ;
// Needs the fallback, since Node would store undefined as the text "undefined".
afterEach(() => {
  process.env.TZ = zone ?? "";
});

test.each(["America/Los_Angeles", "Europe/Berlin", "Pacific/Auckland"])(
  "days are those of the calendar in %s",
  (name) => {
    process.env.TZ = name;
    // Without an offset this is local time, a minute before midnight, so counting elapsed hours
    // instead of calendar days would go wrong.
    const lateOn = (day: string) => new Date(`${day}T23:59:00`);
    const text = (due: string | undefined, today: string) => {
      const { text, date = "", isPast } = dueOf(due, lateOn(today));
      return [text, date, isPast && "past"].filter(Boolean).join(" | ");
    };
    expect(text("2026-06-19", "2026-06-19")).toBe("Due today (June 19, 2026)");
    expect(text("2026-06-19T00:00:00Z", "2026-06-19")).toBe("Due today (June 19, 2026)");
    expect(text("2026-06-19", "2026-06-18")).toBe("Due tomorrow (June 19, 2026)");
    expect(text("2026-06-19", "2026-06-20")).toBe("Due June 19, 2026 | past");
    expect(text(undefined, "2026-06-19")).toBe("No due date");
    // In each of these time zones, the clocks change between the two dates.
    expect(text("2026-04-30", "2026-03-01")).toBe("Due in 60 days | April 30, 2026");
    expect(text("2026-11-10", "2026-09-11")).toBe("Due in 60 days | November 10, 2026");
  },
);
