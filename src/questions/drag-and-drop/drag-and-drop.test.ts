/*
 * Plays drag-and-drop questions in a real browser and checks where items lie, what answer results
 * and where the focus goes. Each test asks a question through a fresh host, moves items by finger,
 * mouse, taps or keys, then reads the host's answer and texts. An item keeps its place in the text
 * while a copy of it lies in an area, so the helpers tell the two apart by the part of the page
 * they search. Items count from 1, areas from 0.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { swipe } from "../../../tests/setup/finger";
import { playAs, QuestionHost } from "../../../tests/setup/question";
import { ae } from "../../runtime/ae";

/**
 * The second and third hold signs that can mean something else in replacement texts and in markup;
 * on the page the third reads "a<b".
 */
const items = ["red", "$5", "a&lt;b"];
/**
 * The drop counts make three areas: 0 and 1 belong to A, 2 belongs to B.
 */
const question = {
  stem: {
    displayText: `<p>Sort ${items.map((item) => `<span class="drag-item@@@placeholder@@@">${item}</span>`).join(" ")}</p>`,
  },
  responseObjects: items.map((displayText, index) => ({
    displayText,
    optionKey: `key${index + 1}`,
    ansSeq: index + 1,
  })),
  categories: ["A", "B"],
  dropCount: { A: 2, B: 1 },
};

let host: QuestionHost;
beforeEach(() => {
  host = new QuestionHost();
});
// Removes the page and the view, so that a mode set by one test doesn't reach the next.
afterEach(() => {
  document.body.replaceChildren();
  ae.views.tv = undefined;
});

/**
 * Looked up at each call, so that a test gets the element that is on the page now, even after a
 * redraw.
 */
const source = (seq: number) => host.stem.querySelector<HTMLElement>(`[data-seq="${seq}"]`)!;
const copy = (seq: number) => host.response.querySelector<HTMLElement>(`[data-seq="${seq}"]`)!;
const area = (index: number) => host.all("[data-area]")[index]!;
/**
 * The attribute has to say "false"; an item without it doesn't count as free.
 */
const isFree = (item: HTMLElement) => item.getAttribute("aria-disabled") === "false";

/**
 * In coordinates of the window: an item at left 10 with width 40 has its middle at 30.
 */
const middle = (element: HTMLElement): [number, number] => {
  const { left, top, width, height } = element.getBoundingClientRect();
  return [left + width / 2, top + height / 2];
};
const byFinger = (item: HTMLElement, target: HTMLElement) => swipe(middle(item), middle(target));
const byMouse = (item: HTMLElement, target: HTMLElement) => userEvent.dragAndDrop(item, target);
const byTaps = async (item: HTMLElement, target: HTMLElement) => {
  await userEvent.click(item);
  await userEvent.click(target);
};

test.each([
  ["a finger", byFinger],
  ["a mouse", byMouse],
  ["taps", byTaps],
])("by %s, items go into free areas, from there to others, and back", async (_, carry) => {
  await host.ask("drag-and-drop", question);
  await carry(source(2), area(2));
  await carry(source(1), area(0));
  // The answer follows the areas, not the order of the drops: key2 was placed first but comes
  // second.
  expect(host.answer()).toEqual([
    { category: "A", item: "key1" },
    { category: "B", item: "key2" },
  ]);
  expect([1, 2, 3].map((seq) => isFree(source(seq)))).toEqual([false, false, true]);

  await carry(copy(1), area(1));
  // Dropped on the text, a copy leaves its area and its source becomes free again.
  await carry(copy(2), host.stem);
  expect(host.texts("[data-area]")).toEqual(["", "red", ""]);
  expect(isFree(source(2))).toBe(true);

  // A full area takes nothing.
  await carry(source(3), area(1));
  expect(host.texts("[data-area]")).toEqual(["", "red", ""]);
});

// With 200 cells the table is far wider than its item. Its visible width stays below its full
// width only if the table itself is held narrow.
test("what is wider than the screen scrolls within its item", async () => {
  const table = `<table><tbody><tr>${"<td>number</td>".repeat(200)}</tr></tbody></table>`;
  const displayText = `<span class="drag-item@@@placeholder@@@">${table}</span>`;
  await host.ask("drag-and-drop", { ...question, stem: { displayText } });
  const { scrollWidth, clientWidth } = source(1).querySelector("table")!;
  expect(clientWidth).toBeLessThan(scrollWidth);
});

test("the raised figure of an item is raised", async () => {
  const displayText = '<span class="drag-item@@@placeholder@@@"><b>10</b><sup>2</sup></span>';
  await host.ask("drag-and-drop", { ...question, stem: { displayText } });
  const topOf = (tag: string) => source(1).querySelector(tag)!.getBoundingClientRect().top;
  // Tops are measured downwards, so the smaller one is higher on the page.
  expect(topOf("sup")).toBeLessThan(topOf("b"));
});

test("by keys, an item is picked up, carried and put down, and the next one follows", async () => {
  await host.ask("drag-and-drop", question);
  source(3).focus();
  await userEvent.keyboard("{Enter}{ArrowRight}{Enter}");
  expect(host.answer()).toEqual([{ category: "A", item: "key3" }]);
  expect(host.texts("[role='status']")).toContain("a<b is now in A");
  // No free item follows the third, so the focus starts again at the first.
  expect(document.activeElement).toBe(source(1));
  // Putting an item down where it was, or giving up with Escape, leaves the focus on it.
  await userEvent.keyboard("{Enter}{Enter}{Enter}{Escape}");
  expect(document.activeElement).toBe(source(1));
  copy(3).focus();
  await userEvent.keyboard(" {ArrowRight}{ArrowRight}{ArrowRight} ");
  expect(host.answer()).toEqual([{ category: "B", item: "key3" }]);
  // A copy that moves to another area keeps the focus, since its source in the text isn't free.
  expect(document.activeElement).toBe(copy(3));
});

test("each item is marked where it lies, and the correct one shown beside what is wrong", async () => {
  await host.ask("drag-and-drop", question);
  await byTaps(source(1), area(0));
  await byTaps(source(3), area(2));
  const correctAnswer = [
    { category: "A", item: "key1" },
    { category: "A", item: "key3" },
    { category: "B", item: "key2" },
  ];
  const feedback = [
    null,
    { category: "B", feedback: "only $5", isCorrect: false },
    { category: "A", feedback: "not yet", isCorrect: false },
  ];
  // Marks go by the order of the answer: red in A is right, "a<b" in B is wrong. The feedback
  // names B first, yet its rows follow the categories.
  host.grade({ evalAnswers: [true, false], correctAnswer, feedback });
  expect(host.texts(".correct-block .drag-item")).toEqual(["red"]);
  expect(host.texts(".wrong-block .drag-item")).toEqual(["a<b"]);
  expect(host.texts(".category-feedback-row")).toEqual(["A not yet", "B only $5"]);
  // After the verdict taps no longer move anything, even into an empty area.
  await byTaps(source(2), area(1));
  expect(host.texts("[data-area] .drag-item")).toEqual(["red", "a<b"]);
});

test.each([
  ["the item's key", "key2"],
  ["its markup", "$5"],
])("a quiz puts items back by %s", async (_, item) => {
  playAs("quiz");
  // The second entry names a category that the question lacks, so it is dropped and its item stays
  // free.
  const lastUserInput = [
    { category: "A", item },
    { category: "gone", item: "key1" },
  ];
  await host.ask("drag-and-drop", { ...question, lastUserInput });
  expect(host.texts("[data-area]")).toEqual(["$5", "", ""]);
  expect([1, 2].map((seq) => isFree(source(seq)))).toEqual([true, false]);
});
