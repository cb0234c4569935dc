import { afterEach, expect, test, vi } from "vitest";
import { readDetailsAddress } from "../../../runtime/address/details-address";
import { findNext } from "./load";
import { openNextTest } from "./open";
import type { NextTest } from "./state";

afterEach(() => vi.restoreAllMocks());

const address = readDetailsAddress("https://learn.example/assessment/ui/?test/detail/practice/lines");
const place = {
  collectionHandle: "ready",
  collectionCreatorID: "3",
  conceptCollectionHandle: "ready-::-next",
};

/** What a cover sheet around the page hears when the learner goes on. */
function heardBySheet(next: NextTest): unknown {
  const loadCoverSheet = vi.fn();
  vi.spyOn(window, "parent", "get").mockReturnValue({
    assessmentFrameListener: { loadCoverSheet },
  } as unknown as Window & typeof globalThis);
  openNextTest(address, { isFramed: true, isTeachers: false, host: "" }, next, "/here");
  return loadCoverSheet.mock.lastCall?.[0];
}

test("a cover sheet hears of the next concept under its name in the collection, whichever way it looks it up", async () => {
  const nextPractice = {
    _id: "p2",
    handle: "Next-practice",
    title: "Next Practice",
    encodedIDs: ["MAT.ALG.140"],
    conceptCollection: { title: "What comes next" },
    ...place,
  };
  const next = await findNext(address, { _id: "p1", nextPractice });
  expect(heardBySheet(next!)).toMatchObject({
    eid: "MAT.ALG.140",
    handle: "Next-practice",
    login: undefined,
    conceptTitle: "What comes next",
    ...place,
  });
});

test("a quiz is named with its owner", () => {
  const quiz = { title: "Lines", named: { handle: "Lines", owner: "user:ben" } };
  expect(heardBySheet(quiz)).toMatchObject({ handle: "Lines", login: "ben", conceptTitle: "Lines" });
});
