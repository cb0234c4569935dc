import { expect, test } from "vitest";
import { reviewOf } from "./state";

const now = new Date(2016, 2, 12, 9);
const practice = { _id: "t", title: "Lines Spaced Practice" };

test.each([
  ["today's", { today: true, nextTime: new Date(2016, 2, 12, 23).toISOString() }, "today", "today"],
  ["a later one", { future: true, nextTime: new Date(2016, 2, 20).toISOString() }, "future", "Mar 20, 2016"],
  ["one that is overdue", { nextTime: new Date(2015, 11, 3).toISOString() }, "pending", "Dec 3, 2015"],
])("a review: %s", (_, when, list, due) =>
  expect(reviewOf({ practice, ...when }, now)).toMatchObject({
    name: "Lines Practice",
    list,
    due,
    message: "",
  }),
);

test.each([
  [["Slopes"], "during practice of Concept Slopes"],
  [["Slopes", "Points"], "during practice of Concepts Slopes,Points"],
])("a review names the practices in which it came up: %s", (names, message) =>
  expect(reviewOf({ practice, attendedConcepts: names.map((name) => ({ name })) }).message).toBe(message),
);
