/*
 * Checks the addresses behind an assignment's parts: the details of practices and quizzes, single
 * resources, and a concept's page with a filter. `part` supplies a complete concept, so that each
 * case names only the fields that matter to it.
 */
import { expect, test } from "vitest";
import type { AssignedConcept } from "../../content/assignments";
import { practiceAddress, quizAddress, resourceAddress, resourcesAddress } from "./links";

const part = (more: Partial<AssignedConcept>): AssignedConcept => ({
  encodedID: "MAT.ALG.130",
  name: "Lines",
  handle: "Lines",
  login: "ben",
  type: "lesson",
  status: "incomplete",
  ...more,
});
const root = location.origin;

test("practices and quizzes know their assignment, and the way back comes last", () => {
  const returnTo = "/home?assignmentId=7&referrer=myAssignmentPage";
  const collection = { collectionHandle: "c", collectionCreatorID: 3, conceptCollectionHandle: "c-::-lines" };
  // The practice's handle is passed separately and replaces the part's own "Lines"; a quiz uses
  // the part's handle together with its login.
  expect(practiceAddress(part(collection), "Lines-Practice", 7, returnTo)).toBe(
    "/ui/index.html?test/detail/practice/Lines-Practice&isPageView=true&assignmentId=7&collectionHandle=c" +
      `&collectionCreatorID=3&conceptCollectionHandle=c-::-lines&ep=${root}${returnTo}`,
  );
  expect(quizAddress(part({ type: "asmtquiz" }), 7, returnTo)).toBe(
    "/ui/index.html?test/detail/quiz/Lines/user:ben&referrer=assignmentPage&attemptPageReferrer=practice_details" +
      `&coversheet=true&assignmentId=7&isPageView=true&ep=${root}${returnTo}`,
  );
});

/**
 * The subject "UGC" is what adds the `realm` with the member's login, and the domain's handle
 * "lines" takes the place of the part's "Lines" as context.
 */
const ugc = { handle: "lines", branchInfo: { handle: "Algebra", subject: "UGC" } };

// Each row has a title, the fields that differ, and a piece of the expected address, or null for
// none. The blank address is trimmed away, and the script fails the check for http or https. The
// rows with `referrer=__app` need `assessment_configs.isApp()` to be true.
test.each<[string, Partial<AssignedConcept>, string | null]>([
  ["without an address", { contextUrl: " " }, null],
  [
    "a member's",
    { contextUrl: "/x", domains: [ugc] },
    "context=lines&branch=Algebra&nochrome=true&realm=user:ben&referrer=__app",
  ],
  [
    "a section",
    { type: "section", contextUrl: "/x" },
    "mtype=section&context=&branch=&nochrome=true&referrer=__app",
  ],
  ["with a page of its own", { type: "book", contextUrl: "/books/x" }, `${root}/books/x`],
  [
    "on another host",
    { type: "simulationint", contextUrl: "https://sims.example/a?b=1" },
    "https://sims.example/a?b=1",
  ],
  ["interactive", { type: "vimbo", contextUrl: "/v?a=1" }, `${root}/v?a=1&referrer=assessment_assignment`],
  ["interactive, without a way back", { type: "vimbo", contextUrl: "/v?noReturn" }, `${root}/v?noReturn`],
  ["a script", { type: "book", contextUrl: "javascript:alert(1)" }, null],
])("a resource %s", (_, more, address) => {
  const found = resourceAddress(part(more));
  if (address === null) expect(found).toBeNull();
  else expect(found).toContain(address);
});

// "Video" is looked up as "multimedia", and the branch is put in lower case.
test("a kind of resource is a filter of the concept's page", () => {
  expect(resourcesAddress("Lines", "Algebra", "Video")).toBe(
    `${root}/embed/#module=concept&handle=Lines&branch=algebra&nochrome=true&selectedFilter=multimedia`,
  );
});
