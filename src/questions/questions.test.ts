/*
 * Drives questions through `bridge`, the way a host page calls them, on a stem and a response
 * element made for each test. `ask` draws the question and returns its renderer, which the test
 * uses to choose and release rows, while `answer` reads the result back through the bridge.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import type { QuestionInstance, QuestionTypeName } from "../assessment/records";
import { ae } from "../runtime/ae";
import { bridge } from "./bridge";
import { question } from "./registry";
import type { BaseQuestion } from "./renderer";

/** The question area of a host page. */
function host() {
  const container = document.createElement("section");
  const stem = container.appendChild(document.createElement("div"));
  stem.setAttribute("data-stem", "true");
  const response = container.appendChild(document.createElement("ul"));
  response.setAttribute("data-response", "");
  document.body.append(container);
  return {
    container,
    stem,
    response,
    context: question.init({ stemContainer: stem, responseContainer: response }),
  };
}
type Host = ReturnType<typeof host>;

let page: Host;
beforeEach(() => {
  page = host();
});
afterEach(() => {
  document.body.replaceChildren();
  ae.views.tv = undefined;
});

/**
 * `fields` is spread last and so replaces the defaults; a test names only what matters to it.
 */
async function ask(type: QuestionTypeName, fields: Partial<QuestionInstance>, on = page) {
  const instance = {
    _id: "qi1",
    questionID: "q1",
    questionTypeName: type,
    stem: { displayText: "" },
    ...fields,
  };
  await bridge.render.question({ ...instance, questionContainer: on.container }, on.context);
  return question.get(type)!;
}

const options = (...texts: string[]) =>
  texts.map((displayText, index) => ({
    displayText,
    optionKey: `key${index + 1}`,
    orderText: "ABCD"[index],
  }));

const rows = (on = page) => [...on.response.querySelectorAll(".response-row")];
/**
 * The bridge hands the answer over as JSON text, so it is parsed before comparing.
 */
const answer = (questionTypeName: QuestionTypeName, baseQuestion: BaseQuestion = page.context) =>
  JSON.parse(bridge.render.getUserInput({ baseQuestion, questionTypeName }));

test("one option is the answer, and no second one", async () => {
  const renderer = await ask("multiple-choice", { responseObjects: options("3", "$5", "a&lt;b") });
  expect(rows().map((row) => row.querySelector(".display-text")!.textContent)).toEqual(["3", "$5", "a<b"]);
  expect(answer("multiple-choice")).toEqual([]);

  // `choose` tells whether the state changed: true for the first row chosen, false for the next,
  // because the question is then closed.
  expect(renderer.choose(rows()[2]!, page.context)).toBe(true);
  expect(renderer.choose(rows()[0]!, page.context)).toBe(false);
  expect(answer("multiple-choice")).toEqual(["key3"]);

  // Releasing also drops the earlier choice, so the answer below is "key1" alone, without "key3".
  renderer.release(page.context);
  expect(renderer.choose(rows()[0]!, page.context)).toBe(true);
  expect(answer("multiple-choice")).toEqual(["key1"]);
});
