/*
 * Plays the kinds of questions with options in a real browser, from drawing through choosing to
 * the verdict, and checks `correctOptions` on its own. Option keys are numbered from "key1" in the
 * order of the texts, so an expected answer can be read off the call to `options`.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { playAs, QuestionHost } from "../../../tests/setup/question";
import { ae } from "../../runtime/ae";
import { correctOptions } from "./correct-options";

let host: QuestionHost;
beforeEach(() => {
  host = new QuestionHost();
  // The rows have no click handler of their own. This listener does the host page's part and
  // passes the clicked row to the renderer.
  host.container.addEventListener("click", ({ target }) => {
    const row = (target as Element).closest(".response-row");
    if (row) host.renderer.choose(row, host.context);
  });
});
afterEach(() => {
  document.body.replaceChildren();
  ae.views.tv = undefined;
});

const options = (...texts: string[]) => ({
  responseObjects: texts.map((displayText, index) => ({ displayText, optionKey: `key${index + 1}` })),
});
const marks = () => host.texts(".feedback-row").map((text) => text.replace("Your answer", "mine"));

test("one option is the answer, and no second one until it is released", async () => {
  await host.ask("multiple-choice", options("3", "$5", "a&lt;b"));
  expect(host.texts(".display-text")).toEqual(["3", "$5", "a<b"]);
  expect(host.answer()).toEqual([]);

  await page.getByRole("button", { name: "a<b" }).click();
  // After the first choice the rows lose their button role, so this one is clicked as an element.
  // The question is closed and the click changes nothing.
  host.all(".response-row")[0]!.click();
  expect(host.answer()).toEqual(["key3"]);

  host.renderer.release(host.context);
  // Releasing drops "key3" and gives the rows their role back. Enter then becomes a click, which
  // bubbles to the listener above.
  host.all("[role=button]")[0]!.focus();
  await userEvent.keyboard("{Enter}");
  expect(host.answer()).toEqual(["key1"]);
});

// A last answer may be a list or its JSON. Practice restores nothing, and a string that can't be
// parsed counts as no answer.
test.each([
  ["quiz", '["key2"]', ["key2"]],
  ["guided practice", ["key2"], ["key2"]],
  ["practice", '["key2"]', []],
  ["quiz", "no list", []],
])("in a %s, the last answer %j comes back as %j", async (testType, lastUserInput, answer) => {
  playAs(testType);
  await host.ask("multiple-choice", { ...options("3", "4"), lastUserInput });
  expect(host.answer()).toEqual(answer);
});

test("of several options each is marked, with its own feedback", async () => {
  await host.ask("select-all-that-apply", options("2", "9", "11", "13"));
  // "9" is chosen, taken back and chosen again. The answer lists the keys in the order of the
  // rows, not of the taps.
  for (const name of ["11", "9", "2", "9", "9"])
    await page.getByRole("button", { name, exact: true }).click();
  expect(host.answer()).toEqual(["key1", "key2", "key3"]);

  // The three verdicts go to the chosen options 2, 9 and 11. "13" is correct too, but unchosen, so
  // it gets no mark here and only counts in the "out of 3".
  host.grade({
    evalAnswers: [true, false, true],
    correctAnswer: ["2", "11", "13"],
    feedback: ["", "3 · 3", "yes"],
  });
  expect(marks()).toEqual(["2 Right: mine", "9 Wrong: mine", "11 Right: mine"]);
  expect(host.texts(".feedback-bubble")).toEqual(["3 · 3", "yes"]);
  expect(host.texts("#infoContainer")).toEqual(["you got 2 out of 3 correct"]);
  expect(host.texts("[role=status]")).toEqual(["Wrong"]);
});

test("a question in a dialog leaves the one behind it alone", async () => {
  const behind = host;
  await behind.ask("multiple-choice", options("3", "4"));
  behind.renderer.choose(behind.all(".response-row")[1]!, behind.context);

  // State is kept by host context, so a second question of the same kind doesn't replace the
  // first.
  const dialog = new QuestionHost();
  await dialog.ask("multiple-choice", options("red", "green"));
  expect(dialog.texts(".display-text")).toEqual(["red", "green"]);
  expect(dialog.answer()).toEqual([]);
  expect(behind.answer()).toEqual(["key2"]);
});

/**
 * Writes the TeX twice, encoded in the attribute and between `@$` signs in the text; the reading
 * takes the attribute first.
 */
const formula = (tex: string) =>
  `<span class="x-zembra-mathEditor" data-tex="${encodeURIComponent(tex)}">@$${tex}@$</span>`;
// Whole readings are compared, so "4" doesn't match "44". The `x-zembra-mathjax` span lacks
// `data-tex` and is read from its text, and a picture's `alt` can stand for a formula's TeX. For
// pictures only the file name counts, here `cat.png`.
test.each([
  ["a text", "4", ["<b>4</b>", "4"], true],
  ["part of a text", "4", ["44"], false],
  ["a formula drawn otherwise", '<span class="x-zembra-mathjax">@$x^2@$</span>', [formula("x^2")], true],
  ["a formula whose answer is a picture", formula("x^2"), ['<img alt="x^2" src="a/1.png">'], true],
  ["another formula", formula("x^3"), [formula("x^2")], false],
  ["a formula beside other words", `${formula("x")} cm`, [`${formula("x")} m`], false],
  ["a picture on another host", '<img src="//a/cat.png">', ['<img src="https://b/c/cat.png">'], true],
])("%s counts as the correct answer or not", (_, text, answers, expected) => {
  expect(correctOptions(answers)(text)).toBe(expected);
});
