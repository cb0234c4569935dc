import { expect, test } from "vitest";
import { inert } from "../../platform/markup";
import { encryptData } from "../../runtime/encoding";
import type { QuestionInstance, QuestionTypeName } from "../records";
import { PracticeQuestion } from "./practice-lib";

function instance(questionTypeName: QuestionTypeName, stem: string, more: Partial<QuestionInstance> = {}) {
  return { _id: "i1", questionID: "q1", questionTypeName, stem: { displayText: stem }, ...more };
}

const enciphered = (record: object) => encryptData(JSON.stringify(record))!;
const prepared = (question: QuestionInstance, isApp = true) =>
  new PracticeQuestion().loadPractice(question, { isApp });

test("on the web site, pictures come over the page's own scheme; the caller's question stays as it was", () => {
  const html = `<img src="https://a.example/1.png"><img src='http://a.example/2.png'>`;
  const question = instance("multiple-choice", html, { responseObjects: [{ displayText: html }] });
  const web = `<img src="//a.example/1.png"><img src='http://a.example/2.png'>`;
  expect(prepared(question, false)).toMatchObject({
    stem: { displayText: web },
    responseObjects: [{ displayText: web }],
  });
  expect(prepared(question)).toMatchObject({
    stem: { displayText: html },
    responseObjects: [{ displayText: html }],
  });
});

test("blanks become text fields, and items to drag are numbered", () => {
  const blanks = inert(
    prepared(instance("fill-in-the-blanks", "@@ANS_SEQ@@ and @@ANS_SEQ@@")).stem.displayText,
  );
  expect(blanks.querySelectorAll("input.fib.shortAnswer[data-short-answer=true]")).toHaveLength(2);

  const item = (text: string) => `<span class="drag-item" title="x@@@placeholder@@@">${text}</span>`;
  const question = instance("drag-and-drop", item("cat") + item("dog"), { dropCount: { Pets: 2 } });
  const items = inert(prepared(question).stem.displayText).querySelectorAll<HTMLElement>(".drag-item");
  expect([...items].map(({ dataset, title }) => [dataset.seq, title])).toEqual([
    ["1", "x"],
    ["2", "x"],
  ]);
  expect(prepared(question).dropCount).toEqual({ Pets: 2 });
});

const formula = '<span class="x-zembra-mathEditor" data-math-class="x-zembra-block-math">@$x$@</span>';

test.each<[what: string, stem: string, answers: string[], words: string[]]>([
  [
    "every word can be chosen",
    "The cat @@ANS_SEQ@@&nbsp;quickly",
    ["ran"],
    ["The", "cat", "1:ran", "quickly"],
  ],
  [
    "answers are text, whatever it reads like",
    "@@ANS_SEQ@@ @@ANS_SEQ@@ @@ANS_SEQ@@",
    ["x < y", "@@ANS_SEQ@@", "$& $1"],
    ["1:x < y", "2:@@ANS_SEQ@@", "3:$& $1"],
  ],
  ["a formula is one word", `<p>Let <b>${formula}</b> be</p>`, [], ["Let", "@$x$@", "be"]],
  ["frames go, with what stands between them", "a <iframe></iframe>b<iframe></iframe> c", [], ["a", "c"]],
  ["a line break parts no words", "a\nb<!-- c --> d", [], ["a\nb", "d"]],
])("highlight the words: %s", (_, stem, answers, words) => {
  const answer = answers.map((text, index) => ({ answer: text, ansSeq: index + 1 }));
  const question = prepared(instance("highlight-the-words", stem, { evalData: enciphered({ answer }) }));
  const spans = inert(question.stem.displayText).querySelectorAll<HTMLElement>(".textNode");
  const seen = [...spans].map(({ dataset, textContent }) =>
    dataset.seq ? `${dataset.seq}:${textContent}` : textContent,
  );
  expect(seen).toEqual(words);
  answers.forEach((text, index) => {
    expect(inert(question.optionObj![`data_${index + 1}`]!).textContent).toBe(text);
  });
});

test("highlight the words: an answer reads as it was written, small letters and signs included", () => {
  const options = ["H<sub>2</sub>O", "a<b"].map((displayText, index) => ({ displayText, ansSeq: index + 1 }));
  const stem = "@@ANS_SEQ@@ or @@ANS_SEQ@@";
  const question = prepared(instance("highlight-the-words", stem, { responseObjects: options }));
  const answers = inert(question.stem.displayText).querySelectorAll(".answerTextNode");
  expect([...answers].map(({ innerHTML }) => innerHTML)).toEqual(["H<sub>2</sub>O", "a&lt;b"]);
});

test("highlight the words: a formula as an answer stays one; without evaluation data the options fill the places", () => {
  const options = [{ displayText: formula, ansSeq: 7 }];
  const question = prepared(instance("highlight-the-words", "Let @@ANS_SEQ@@", { responseObjects: options }));
  const answer = inert(question.stem.displayText).querySelector(
    ".answerTextNode.block-math-content[data-seq='7']",
  );
  expect(answer?.innerHTML).toBe(formula);
});

test("one record serves all questions, and the question shown last lends its policies and answers", () => {
  const library = new PracticeQuestion();
  const evalData = enciphered({ questionTypeName: "short-answer", instance: { answer: ["apples"] } });
  expect(library.evaluatePractice({ userInput: '["apple"]' })).toBeNull();

  const policies = [{ name: "strict-grammar-check", value: true }];
  const first = library.loadPractice(instance("short-answer", "Which fruit?", { evalData, policies }));
  expect(library.evaluatePractice({ userInput: '["apple"]' })?.correct).toBe(false);
  expect(library.evaluatePractice({ userInput: '["apples"]', evalData: "damaged" })).toBeNull();

  const untyped = {
    ...instance("short-answer", "Next?"),
    questionTypeName: "",
  } as unknown as QuestionInstance;
  expect(library.loadPractice(untyped)).toBe(first);
  expect(first).toMatchObject({ questionTypeName: "", stem: { displayText: "" }, evalData: "" });
  expect(library.evaluatePractice({ userInput: '["apples"]' })?.correct).toBe(true);
});
