/*
 * Runs the changes to boxes and items one after another and checks the resulting state, mostly
 * through the messages of `dragAndDropComplaints`. Each change returns a new state, so the tests
 * can branch off from a shared one such as `boxes`.
 */
import { expect, test } from "vitest";
import { answerPlace } from "../../../rich-text";
import { newQuestion } from "../../state";
import { withItemIn, withName, withNewCategory, withoutCategory } from "./changes";
import { dragAndDropComplaints } from "./checks";
import { firstDragAndDrop } from "./state";

/**
 * Numbered 1 and 2, the numbers that `withItemIn` is given below.
 */
const stem = ["dog", "owl"].map((html, at) => answerPlace({ number: at + 1, html })).join(" ");
const complaints = (answers: typeof firstDragAndDrop, text = stem) =>
  dragAndDropComplaints(answers, { ...newQuestion, stem: text }).map(({ message }) => message);
/**
 * Two empty boxes with the ids 1 and 2, called "Category 1" and "Category 2".
 */
const boxes = withNewCategory(withNewCategory(firstDragAndDrop));

test("two boxes never have one name, however it is written", () => {
  const named = withName(withName(boxes, 1, "Birds"), 2, " birds");
  expect(named.categories.map(({ name }) => name)).toEqual(["Birds", "Category 2"]);
  // Complaints about names come first; those about the empty boxes follow.
  expect(complaints(named)[0]).toBe("Category names can't be duplicate");
  // The next id would be 3, but box 2 already has the name "Category 3", so the id moves on to 4.
  expect(withNewCategory(withName(withName(boxes, 2, "Category 3"), 1, "x")).categories[2]!.name).toBe(
    "Category 4",
  );
});

test("items go back to the list with their box, and boxes have to be filled", () => {
  const sorted = withItemIn(withItemIn(boxes, 1, 1), 2, 2);
  expect(complaints(sorted)).toEqual([]);
  const one = withoutCategory(sorted, 2);
  expect(one.items).toEqual([
    { number: 1, category: 1 },
    { number: 2, category: null },
  ]);
  // One box is enough here because item 2 is left in the list, so there is still something to tell
  // apart.
  expect(complaints(one)).toEqual([]);
  expect(complaints(withItemIn(one, 2, 1))).toEqual(["Question should contain atleast 2 categories."]);
  expect(complaints(withItemIn(sorted, 2, 1))).toEqual(["Please fill or delete empty categories."]);
});

test("no two items look alike to a learner, whatever ids their formulas have", () => {
  // The differing ids make the two texts unequal as stored, though they read the same.
  const formulas = [1, 2].map((number) => {
    const html = `<span class="x-zembra-mathEditor" data-tex="x" id="f${number}">@$x@$</span>`;
    return answerPlace({ number, html });
  });
  const [twins, message] = [formulas.join(" "), "Answeres can't be duplicate"];
  const one = withItemIn(boxes, 1, 1);
  expect(complaints(withItemIn(one, 2, 2), twins)).toEqual([message]);
  // The other formula belongs into no box, and nobody could tell which is which.
  expect(complaints(one, twins)).toContain(message);
});
