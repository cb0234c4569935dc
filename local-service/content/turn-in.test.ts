/*
 * Checks, through the service's own paths, how a learner's practice reaches assignments and
 * classes. Before each test a new visitor signs in as dora and looks up the id of one practice,
 * which the helpers below then use. `handIn` sends a result, `updates` reads what the reply says
 * of each place, and `statuses` asks afresh what the service has stored.
 */
import { beforeEach, expect, test } from "vitest";
import { useLocalService } from "../../tests/setup/visitor.ts";

const local = useLocalService();
let dora: ReturnType<typeof local.visitor>;
let practice: string;

beforeEach(async () => {
  dora = local.visitor();
  await dora.signIn("dora");
  practice = (await dora.ask("get/info/test/practice/Pythagorean-Theorem-practice")).test._id;
});

/**
 * `tzOffset` has to be there: without it, a form with `concepts` counts as ticking off without a
 * score. Fields in `form` come last and so replace the defaults.
 */
const handIn = (form: Record<string, string>) =>
  dora.ask("/vbd/update/my/assignment/status", { status: "completed", tzOffset: "0", ...form });
/**
 * One inner list for each group, with one status for each assignment: [["incomplete"],
 * ["incomplete"]] means two groups with an assignment each.
 */
const statuses = async () => {
  const { groups } = await dora.ask(`/vbd/get/my/${practice}/groups`);
  return groups.map((group: any) =>
    Object.values<any>(group.assignmentDict).map(({ eids }) => eids[0].status),
  );
};
const updates = (reply: any) => reply["concept-status-list"].map((entry: any) => entry.conceptUpdateStatus);

test("a practice is handed in by its concept, once more after its day only where it was missing", async () => {
  expect(await statuses()).toEqual([["incomplete"], ["incomplete"]]);
  const first = { concepts: "MAT.GEO.120||undefined|undefined", score: "80", testScoreID: "a" };
  // The first entry is the learner's self-study, which is always updated; the other two are the
  // assignments.
  expect(updates(await handIn(first))).toEqual(["UPDATED", "UPDATED", "UPDATED"]);
  expect(updates(await handIn({ artifactID: practice, score: "80", testScoreID: "a" }))).not.toContain(
    "SKIPPED",
  );
  expect(await statuses()).toEqual([["completed"], ["completed"]]);
  // One of its two assignments was due two days ago.
  expect(updates(await handIn({ artifactID: practice, score: "90" }))).toEqual([
    "UPDATED",
    "UPDATED",
    "SKIPPED",
  ]);
  const { assignments } = await dora.ask("/vbd/get/my/assignments?filters=state,completed");
  // The assignment that was still open took the later result, 90 in place of 80, and as a number
  // although the form held text.
  expect(assignments.find(({ assignmentID }: any) => assignmentID === 601).concepts[0].score).toBe(90);
  local.service().reset();
  expect(await statuses()).toEqual([["incomplete"], ["incomplete"]]);
});

test("the best score goes on to a class, and twice only where the platform lets it", async () => {
  const path = `get/info/testScores/my/test/${practice}?includeHighest=True&includePandA=true`;
  const { pointAndAwards, highestScore } = await dora.ask(path);
  expect(pointAndAwards).toMatchObject({ correctAnswers: 11, goal: 10, testScoreID: highestScore._id });
  const turnIn = (groupIDs: string) => dora.ask(`turnIn/lms/testScore/${highestScore._id}`, { groupIDs });
  expect((await turnIn("301,303")).testScore.lmsReports).toEqual([{ groupIDs: [301, 303] }]);
  expect(await turnIn("301")).toHaveProperty("testScore");
  // Class 301 took the score a second time; for 303 `ask` gives a bare number instead of a reply
  // with `testScore`.
  expect(await turnIn("303")).toBe(5014);
});
