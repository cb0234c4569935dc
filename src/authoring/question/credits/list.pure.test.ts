/*
 * Checks how credits are written as text and how the list guards against duplicates when credits
 * are added, changed or earned by opening a question.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { Credit } from "../../../assessment/authored";
import { creditText, withChangedCredit, withCredit, withMember } from "./list";

afterEach(() => vi.unstubAllEnvs());

// The sign is the reverse of getTimezoneOffset: Kolkata reports -330, which becomes "+05:30". An
// offset of 0 isn't negative, hence "-00:00".
test.each([
  ["America/Los_Angeles", "2019-3-5 9:7:3-08:00"],
  ["Asia/Kolkata", "2019-3-5 22:37:3+05:30"],
  ["UTC", "2019-3-5 17:7:3-00:00"],
])("a credit is stored with the time on the author's clock: %s", (zone, time) => {
  vi.stubEnv("TZ", zone);
  const credits: Credit[] = [
    { role: "author", name: "Tess Ray", at: "2019-03-05T17:07:03Z" },
    { role: "source", name: "A book" },
  ];
  expect(creditText(credits)).toBe(`author:Tess Ray:${time};source:A book`);
});

test("the first to open a question is its author, the next its editors; nobody has a role twice", () => {
  const now = new Date("2026-01-02T03:04:05Z");
  const at = now.toISOString();
  const [tess, ron] = [{ firstName: "Tess", lastName: "Ray" }, { firstName: "Ron" }];
  const credits = withMember(withMember([], tess, new Date(0)), ron, new Date(0));
  // Opening the question again renews an editor's date, while the author's stays.
  expect(withMember(withMember(credits, ron, now), tess, now)).toEqual([
    { role: "author", name: "Tess Ray", at: new Date(0).toISOString() },
    { role: "editor", name: "Ron", at },
  ]);
  expect(withCredit(credits, { role: "author", name: "tess ray" })).toBeNull();
  // The same name may hold a second role.
  expect(withCredit(credits, { role: "editor", name: "Tess Ray" })).toHaveLength(3);
  expect(withChangedCredit(credits, credits[0]!, { role: "editor", name: "ron" })).toBeNull();
  // A credit doesn't clash with itself, so its spelling can be changed.
  expect(withChangedCredit(credits, credits[0]!, { role: "author", name: "TESS RAY" })?.[0]?.name).toBe(
    "TESS RAY",
  );
});
