import { expect, test } from "vitest";
import { type Standing, type WayOn, waysOn } from "./ways-on";

const usual: Standing = {
  isAdaptive: true,
  percent: 100,
  review: "",
  hasNext: true,
  mayTryAgain: true,
};

test.each<[string, Partial<Standing>, WayOn[]]>([
  ["short of the goal", { percent: 90, review: "overdue" }, ["again", "next"]],
  ["past the goal", { percent: 120 }, ["next", "again"]],
  ["at the goal, well remembered", { review: "strong" }, ["next", "again"]],
  ["at the goal, with a review due", { review: "due_for_review" }, ["boost", "next"]],
  ["after the last concept", { hasNext: false }, ["again"]],
  ["after a good quiz", { isAdaptive: false, percent: 85, review: "overdue" }, ["next", "again"]],
  ["after a fair quiz", { isAdaptive: false, percent: 84.4 }, ["again", "next"]],
  ["for a teacher in a class", { mayTryAgain: false, percent: 50 }, ["next"]],
])("%s", (_, given, ways) => expect(waysOn({ ...usual, ...given })).toEqual(ways));
