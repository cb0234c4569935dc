import { expect, test } from "vitest";
import { branchesOf, groups } from "../../subjects/groups";
import { conceptAddress, foundAddress, practiceIn, wayBack } from "./links";

const concept = { encodedID: "SCI.BIO.120", name: "Photosynthesis", subject: { name: "Biology" } };

test.each([
  ["photosynthesis", "photosynthesis-Practice"],
  ["photosynthesis-", "photosynthesis-Practice"],
  ["photosynthesis-PRACTICE", "photosynthesis-PRACTICE"],
])("the concept %s has the practice %s", (handle, practice) => {
  const address = conceptAddress({ ...concept, handle }, "");
  expect(address).toMatch(new RegExp(`\\?test/detail/practice/Biology/${practice}&isPageView=true$`));
  expect(practiceIn(address)).toBe(practice);
});

test("a found concept leads to its practice within its collection", () => {
  const place = {
    collectionHandle: "plants",
    collectionTitle: "Plants",
    collectionCreatorID: 3,
    conceptCollectionTitle: "Light",
    conceptCollectionAbsoluteHandle: "light",
    isCanonical: false,
  };
  const branchInfo = { name: "Biology", handle: "Biology" };
  const found = {
    name: "Light",
    handle: "light-practice",
    concept: { ...concept, handle: "light", branchInfo },
    place,
    isRepeated: false,
  };
  expect(foundAddress(found, "")).toMatch(
    /biology\/light-practice&isPageView=true&collectionHandle=plants&collectionCreatorID=3&conceptCollectionHandle=plants-::-light$/,
  );
});

test("the way back names one search, the last", () => {
  const before = location.href;
  history.replaceState(null, "", "?searchVal=old");
  expect(wayBack(" a/b c ")).toBe(`&ep=${location.origin}${location.pathname}?searchVal=a/b%20c`);
  history.replaceState(null, "", before);
});

test("each subject stands under one heading", () => {
  expect(groups.map(({ name }) => branchesOf(name).length)).toEqual([5, 9, 6, 1]);
});
