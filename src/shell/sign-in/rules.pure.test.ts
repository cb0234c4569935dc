/*
 * Holds the form rules to tables of inputs and expected results: names, the two address patterns
 * and dates. Two more tests guard against patterns that get slow on long input and against an age
 * that reaches thirteen before the birthday. The age test replaces the clock, and the hook after
 * each test brings the real one back.
 */
import { afterEach, expect, test, vi } from "vitest";
import {
  calculateAge,
  formatDate,
  isAccountEmail,
  minimumAge,
  splitName,
  validateEmailFormat,
} from "./rules";

afterEach(() => vi.useRealTimers());

test.each([
  ["Ann Mary Lee", { givenName: "Ann", surname: "Mary Lee" }],
  [" Ann ", { givenName: "Ann", surname: "" }],
])("the name %j", (fullName, parts) => {
  expect(splitName(fullName)).toEqual(parts);
});

// A leading "-" passes for an account, but a message's address has to start with a word character;
// the apostrophe is the other way round. One letter after the last dot is too short for an
// account.
test.each<[email: string, forAccount: boolean, forMessage: boolean]>([
  ["Ann.Lee+school@mail.example.org", true, true],
  ["ann@example.o", false, true],
  ["ann+@example.org", false, false],
  ["ann++b@example.org", false, false],
  ["-ann@example.org", true, false],
  ["o'hara@example.org", false, true],
  ["ann@example", false, false],
  ["ann@my-example", false, false],
  ["ann@a..org", false, false],
])("the address %s", (email, forAccount, forMessage) => {
  expect([isAccountEmail(email), validateEmailFormat(email)]).toEqual([forAccount, forMessage]);
});

// Each text fails near its end: no "@", a dot at the end, nothing after the "@", or a "!".
test.each([
  "a".repeat(100_000),
  `a@${"a.".repeat(50_000)}`,
  `${"a+".repeat(50_000)}@`,
  `a@${"a".repeat(100_000)}!`,
])("a long hostile address is refused at once", (email) => {
  const start = performance.now();
  expect([isAccountEmail(email), validateEmailFormat(email)]).toEqual([false, false]);
  // Trying every split would take many seconds. A busy machine takes one.
  expect(performance.now() - start).toBeLessThan(3000);
});

test.each([
  ["2012-03-05", "03/05/2012"],
  ["3/5/2012", "03/05/2012"],
  // Someone typed the year with two digits; the service refuses it.
  ["0012-03-05", "03/05/12"],
  ["soon", ""],
])("the date %s", (text, written) => {
  expect(formatDate(text)).toBe(written);
});

test("a thirteenth birthday with three leap days behind it counts from nine in the morning", () => {
  vi.useFakeTimers();
  // Months count from zero, so 2 is March. Thirteen years of 365.26 days are 4748.38 days, the
  // calendar has 4748, and the remaining 0.38 of a day ends at about 9:07.
  const ageAt = (...now: [number, number, number, number, number]) => {
    vi.setSystemTime(new Date(...now));
    return calculateAge("2001-03-05");
  };
  expect(ageAt(2014, 2, 5, 9, 0)).toBeLessThan(minimumAge);
  expect(ageAt(2014, 2, 5, 9, 10)).toBeGreaterThanOrEqual(minimumAge);
});
