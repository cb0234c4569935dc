import { afterEach, expect, test } from "vitest";
import type { UpdatedConcept } from "../../content/turn-in";
import { standingOf, stateAfter, statesOf } from "./standing";

const zone = process.env.TZ;
afterEach(() => {
  process.env.TZ = zone;
});

const due = (day: string) => `${day}T00:00:00+0000`;
const given = (...assignments: [status: "completed" | "incomplete", due?: string, more?: object][]) => [
  {
    id: 7,
    assignmentDict: Object.fromEntries(
      assignments.map(([status, day, more], id) => [
        id,
        { due: day && due(day), eids: [{ status, ...more }] },
      ]),
    ),
  },
];

test.each(["America/Los_Angeles", "Europe/Berlin", "Pacific/Auckland"])(
  "a day on which work is due lasts until 23:59 in %s",
  (name) => {
    process.env.TZ = name;
    const groups = given(["incomplete", "2017-12-18"]);
    const at = (...time: [number, number, number, number]) =>
      standingOf(groups, "", new Date(2017, 11, 18, ...time));
    expect(at(23, 59, 0, 0)).toMatchObject({
      state: "notificationState_AssignedNotTurnedIn",
      dudDate: "Invalid Date",
    });
    expect(at(23, 59, 0, 1)).toMatchObject({
      state: "notificationState_AssignedDue",
      dudDate: "Mon Dec 18 2017",
    });
    const inSummer = standingOf(groups, "", new Date(2018, 6, 1));
    expect(inSummer.dudDate).toBe("Mon Dec 18 2017");
  },
);

const now = new Date(2017, 11, 18, 12);
const missing = ["incomplete", "2017-12-20"] as const;
const overdue = ["incomplete", "2017-12-16"] as const;
const freely = ["completed", undefined] as const;
const turnedIn = ["completed", "2017-12-10", { lastAccess: "2017-12-09T10:00:00", score: 80 }] as const;

test.each([
  ["nothing", [], "notificationState_NoState", "Invalid Date"],
  ["missing", [missing], "notificationState_AssignedNotTurnedIn", "Invalid Date"],
  ["turned in", [turnedIn], "notificationState_AssignedAndTurnedIn", "Invalid Date"],
  ["turned in, and missing", [freely, missing], "notificationState_AssignedNotTurnedIn", "Invalid Date"],
  ["missing, and turned in", [missing, freely], "notificationState_AssignedNotTurnedIn", "Invalid Date"],
  ["overdue, and missing", [overdue, missing], "notificationState_AssignedDue", "Sat Dec 16 2017"],
  ["missing, and overdue", [missing, overdue], "notificationState_AssignedDue", "Sat Dec 16 2017"],
  [
    "overdue twice",
    [["incomplete", "2017-12-17"], overdue],
    "notificationState_AssignedDue",
    "Sun Dec 17 2017",
  ],
  [
    "missing after a day that is over",
    [turnedIn, missing],
    "notificationState_AssignedNotTurnedIn",
    "Invalid Date",
  ],
] as const)("of several assignments, the most urgent counts: %s", (_, assignments, state, dudDate) => {
  expect(standingOf(given(...(assignments as any)), "", now)).toMatchObject({ state, dudDate });
});

test("an assignment that holds nothing takes back what was said before it", () => {
  const [group] = given([...missing]);
  const emptied = { id: 8, assignmentDict: { 1: { eids: [] } } };
  expect(standingOf([group!, emptied], "", now).state).toBe("notificationState_NoState");
  expect(standingOf([emptied, group!], "", now).state).toBe("notificationState_AssignedNotTurnedIn");
});

test("what was turned in has its score and its day", () => {
  const unknown = given(["completed", undefined, { score: undefined }]);
  expect(standingOf(unknown, "", now)).toMatchObject({ score: 0, completedDate: "Invalid Date" });
  expect(standingOf(given(turnedIn as any), "", now)).toMatchObject({
    score: 80,
    completedDate: "Sat Dec 09 2017",
    multipleAssignments: 1,
  });
});

test("an assignment from another collection is another one", () => {
  const groups = given(["incomplete", undefined, { collectionHandle: "geometry" }]);
  expect(standingOf(groups, "algebra", now).state).toBe("notificationState_NoState");
  expect(standingOf(groups, "", now).state).toBe("notificationState_AssignedNotTurnedIn");
  const resources = { a: [{ status: "incomplete" as const, conceptCollectionHandle: "geometry-::-angles" }] };
  expect(statesOf(resources, "algebra", now)).toEqual({ a: "notificationState_NoState" });
  expect(statesOf(resources, "geometry", now)).toEqual({ a: "notificationState_AssignedNotTurnedIn" });
});

const entry = (conceptType: UpdatedConcept["conceptType"], conceptUpdateStatus: string) => ({
  conceptType,
  conceptUpdateStatus,
});
const own = entry("SELF-STUDY", "SKIPPED");
const taken = entry("ASSIGNMENT", "UPDATED");
const skipped = entry("ASSIGNMENT", "SKIPPED");

test.each([
  ["only self-study", [own], "notificationState_AssignedDue"],
  ["all taken", [own, taken], "notificationState_AssignedAndTurnedIn"],
  ["some skipped", [skipped, taken], "notificationState_DueInAtleastOneAsst"],
  ["all skipped", [own, skipped], "notificationState_DueAndTurnedIn"],
])("after a turn-in of which the service says: %s", (_, updated, state) => {
  expect(stateAfter("notificationState_AssignedDue", updated)).toBe(state);
});
