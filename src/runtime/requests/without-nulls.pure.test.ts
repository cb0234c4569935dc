import { expect, test } from "vitest";
import { withoutNulls } from "./without-nulls";

test("what a reply has as null gets the value for what it lacks", () => {
  const reply = { branches: null, count: 0, days: [{ concepts: null, name: "" }] };
  const { branches = [], count, days } = withoutNulls(reply);
  expect({ branches, count, days }).toEqual({ branches: [], count: 0, days: [{ name: "" }] });
  expect("concepts" in days[0]!).toBe(false);
});
