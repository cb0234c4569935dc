import { afterEach, expect, test } from "vitest";
import { keptAttempts } from "./store";

afterEach(() => localStorage.clear());

test("a damaged item keeps no attempt from its delivery", () => {
  const kept = { testScoreID: "S", uID: "7", answers: [{ questionInstanceID: "1" }] };
  const items = ["", "{", "null", "5", "{}", '{"answers":1}', JSON.stringify(kept)];
  for (const [index, item] of items.entries()) localStorage.setItem(`unconfirmedAttempt::${index}`, item);
  expect(keptAttempts()).toEqual([kept]);
});
