import { expect, test } from "vitest";
import { latest } from "./latest";

test("a late answer doesn't replace that of a newer question", async () => {
  const ask = latest();
  const shown: string[] = [];
  const search = async (text: string, wait: Promise<void>) => {
    const isLatest = ask();
    await wait;
    if (isLatest()) shown.push(text);
  };
  let answer = () => {};
  const slow = new Promise<void>((resolve) => {
    answer = resolve;
  });
  const first = search("fra", slow);
  await search("fractions", Promise.resolve());
  answer();
  await first;
  expect(shown).toEqual(["fractions"]);
});
