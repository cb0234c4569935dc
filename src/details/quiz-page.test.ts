import { expect, test } from "vitest";
import { answerNext } from "../../tests/setup/service";
import { attemptOnSite } from "./quiz-page";

const place = { collectionHandle: "algebra", conceptCollectionAbsoluteHandle: "lines" };

test.each([
  ["a collection", [place], "/c/algebra/lines/asmtquiz/user:ben/Slopes"],
  ["none", [], location.pathname],
])("an attempt at a quiz in %s has its place on the site", async (_, collections, path) => {
  await answerNext("/vbd/get/perma/info/asmtquiz/*", { response: { asmtquiz: { collections } } });
  const address = await attemptOnSite({ _id: "1", handle: "Slopes", owner: { login: "ben" } }, 5);
  expect(address).toBe(`${location.origin}${path}?tab=test_attempts&scoreOffset=5`);
});
