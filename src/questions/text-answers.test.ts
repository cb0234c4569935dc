import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { evalDataOf, playAs, QuestionHost } from "../../tests/setup/question";
import { ae } from "../runtime/ae";

let host: QuestionHost;
beforeEach(() => {
  host = new QuestionHost();
});
afterEach(() => {
  vi.restoreAllMocks();
  document.body.replaceChildren();
  ae.views.tv = undefined;
});

const fields = () => host.all("[data-short-answer]") as HTMLInputElement[];
const threeBlanks = { stem: { displayText: "<p>@@ANS_SEQ@@ and @@ANS_SEQ@@ make $5 or @@ANS_SEQ@@</p>" } };

test("blanks answer with what is written in them, in their order", async () => {
  await host.ask("fill-in-the-blanks", threeBlanks);
  await userEvent.type(fields()[0]!, " 4 ");
  await userEvent.type(fields()[2]!, "x");
  await userEvent.type(fields()[1]!, "  ");
  expect(host.answer()).toEqual(["4", "", "x"]);
  expect(fields().map(({ value }) => value)).toEqual([" 4 ", "", "x"]);
});

test("a short answer of blanks alone is none", async () => {
  await host.ask("short-answer", { stem: { displayText: "2 + 2?" } });
  await userEvent.type(fields()[0]!, "   ");
  expect(host.answer()).toEqual([]);
  expect(fields()[0]!.value).toBe("");
  await userEvent.type(fields()[0]!, " a<b ");
  expect(host.answer()).toEqual(["a<b"]);

  host.grade({ evalAnswers: [false], feedback: ["No & no"] });
  expect(host.texts(".feedback-answer")).toEqual(["a<b"]);
  expect(host.texts(".feedback-bubble")).toEqual(["No & no"]);
});

test.each([
  ["short-answer", "don’t"],
  ["fill-in-the-blanks", "−3"],
] as const)("in a %s, a phone's signs become those of other keyboards", async (type, text) => {
  await host.ask(type, { stem: { displayText: "@@ANS_SEQ@@" } });
  await userEvent.fill(fields()[0]!, text);
  const plain = text.replace("’", "'").replace("−", "-");
  expect(host.answer()).toEqual([plain]);
  expect(fields()[0]!.value).toBe(plain);
});

test("a number field keeps what is no number yet", async () => {
  vi.spyOn(navigator, "userAgent", "get").mockReturnValue("Browser (iPhone OS 17)");
  await host.ask("short-answer", { isAnswerNumeric: [true] });
  await userEvent.type(fields()[0]!, "1e");
  expect(host.answer()).toEqual([]);
  await userEvent.type(fields()[0]!, "3");
  expect(host.answer()).toEqual(["1e3"]);
});

test("an Arabic question ends at the left, whether or not its author says that it is one", async () => {
  for (const mark of ["", ' dir="rtl"']) {
    await host.ask("short-answer", { stem: { displayText: `<p${mark}>كم عدد؟</p>` } });
    const text = host.stem.querySelector("p")!.firstChild!;
    const left = (start: number) => {
      const sign = document.createRange();
      sign.setStart(text, start);
      sign.setEnd(text, start + 1);
      return sign.getBoundingClientRect().left;
    };
    expect(left(6)).toBeLessThan(left(0));
  }
});

test("each blank is marked where it stands", async () => {
  await host.ask("fill-in-the-blanks", threeBlanks);
  for (const [index, text] of ["1", "2", "3"].entries()) await userEvent.type(fields()[index]!, text);
  host.grade({ evalAnswers: [true, false, false], feedback: ["yes", null, "count again"] });
  expect(host.texts(".correct-block .display-text")).toEqual(["1"]);
  expect(host.texts(".wrong-block .display-text")).toEqual(["2", "3"]);
  expect(host.texts(".feedback-bubble")).toEqual(["yes", "count again"]);
  expect(fields()).toEqual([]);
});

test("a quiz shows again what was written", async () => {
  playAs("quiz");
  await host.ask("fill-in-the-blanks", { ...threeBlanks, lastUserInput: '["3","5"]' });
  expect(fields().map(({ value }) => value)).toEqual(["3", "5", ""]);
  playAs("practice");
  await host.ask("short-answer", { lastUserInput: '["3"]' });
  expect(fields().map(({ value }) => value)).toEqual([""]);
});

test("a blank is as long as its longest answer", async () => {
  await host.ask("fill-in-the-blanks", {
    ...threeBlanks,
    evalData: evalDataOf([["ab", "abc"], "x".repeat(25), ""]),
  });
  expect(fields().map(({ size }) => size)).toEqual([4, 20, 1]);
});

test.each([
  ["iPhone OS 17", "number", "number"],
  ["Linux; Android 4.3; x", "text", "text"],
  ["Linux; Android 4.4.4; x", "text", "number"],
  ["Linux x86_64", "text", "text"],
])("on %s a number is typed into a %s field, and in a blank into a %s field", async (agent, short, blank) => {
  vi.spyOn(navigator, "userAgent", "get").mockReturnValue(`Browser (${agent})`);
  const flags = { isAnswerNumeric: [true, false, true], evalData: evalDataOf(["abcd", "b", "c"]) };
  await host.ask("short-answer", flags);
  expect(fields()[0]!.type).toBe(short);
  await host.ask("fill-in-the-blanks", { ...threeBlanks, ...flags });
  expect(fields().map(({ type }) => type)).toEqual([blank, "text", blank]);
  if (blank === "number") expect(getComputedStyle(fields()[0]!).width).toBe("98px");
});
