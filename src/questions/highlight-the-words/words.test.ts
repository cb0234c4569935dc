import { afterEach, beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { evalDataOf, playAs, QuestionHost } from "../../../tests/setup/question";
import { ae } from "../../runtime/ae";

const nineWords = {
  stem: { displayText: "Yesterday I @@ANS_SEQ@@ to a&lt;b market and @@ANS_SEQ@@ bread" },
  evalData: evalDataOf([
    { answer: "went", ansSeq: 1 },
    { answer: "buy", ansSeq: 2 },
  ]),
};

let host: QuestionHost;
beforeEach(() => {
  host = new QuestionHost();
});
// `ae.views.tv` tells the renderer the type of test; left in place, it would let a later test
// restore answers as a quiz does.
afterEach(() => {
  document.body.replaceChildren();
  ae.views.tv = undefined;
});

const word = (name: string) => page.getByRole("button", { name, exact: true });
const chosen = () => host.texts(".userSelectedNode");

test("words answer in the order of the text, whatever the order of the taps", async () => {
  await host.ask("highlight-the-words", nineWords);
  await word("went").click();
  await word("I").click();
  // "went" was tapped first but stands third in the text, so it follows "I", the second word. A
  // word that is no answer has null as its `ansSeq`.
  expect(host.answer()).toEqual([
    { answer: "I", ansSeq: null, index: 2 },
    { answer: "went", ansSeq: 1, index: 3 },
  ]);
  // A second tap takes a word back, which leaves only "a<b".
  await word("I").click();
  await word("went").click();
  await word("a<b").click();
  expect(host.answer()).toEqual([{ answer: "a<b", ansSeq: null, index: 5 }]);
});

test("an answer looks like any other word, also before a full stop", async () => {
  // The gap touches the full stop, so a space drawn between the answer and the stop would show in
  // the text below.
  const stem = { displayText: "<p>She @@ANS_SEQ@@.</p>" };
  await host.ask("highlight-the-words", { stem, evalData: evalDataOf([{ answer: "ran away", ansSeq: 1 }]) });
  expect(host.texts(".words")).toEqual(["She ran away."]);
});

test("where a picture is an answer, the others can be chosen, too", async () => {
  const picture = (name: string) => `<img src="data:," alt="${name}">`;
  const stem = { displayText: `<p>@@ANS_SEQ@@ or ${picture("dog")}</p>` };
  const answer = picture("cat");
  await host.ask("highlight-the-words", { stem, evalData: evalDataOf([{ answer, ansSeq: 1 }]) });
  // The button takes its accessible name from the picture's `alt`, which is how `word` finds it.
  await word("dog").click();
  await word("cat").click();
  // The words are the cat, "or" and the dog, so the dog is word 3 although it was tapped first.
  // The answer holds the HTML of the picture.
  expect(host.answer()).toEqual([
    { answer, ansSeq: 1, index: 1 },
    { answer: picture("dog"), ansSeq: null, index: 3 },
  ]);
});

// In the first two rows the opening block is an instruction, of five and three words. "She was
// late." belongs to the text itself, and in the last row the question contains the gap, so neither
// has a task.
test.each([
  ["<p>Which word is a verb?</p><p>She @@ANS_SEQ@@.</p>", 5],
  ["<div><div>Select the verb.</div><div>She @@ANS_SEQ@@.</div></div>", 3],
  ["<p>She was late.</p><p>So she @@ANS_SEQ@@.</p>", 0],
  ["<p>What @@ANS_SEQ@@?</p><p>A dog.</p>", 0],
])("of %s, the first %i words are the task", async (displayText, count) => {
  await host.ask("highlight-the-words", {
    stem: { displayText },
    evalData: evalDataOf([{ answer: "ran", ansSeq: 1 }]),
  });
  // The view puts `of-task` on words whose index is below `task`, so counting these elements gives
  // `task`.
  expect(host.all(".of-task")).toHaveLength(count);
});

test("what can't be drawn of a text shifts no answer", async () => {
  const stem = {
    displayText: "<svg><text>A drawing</text></svg><math><mtext>of words</mtext></math> She @@ANS_SEQ@@",
  };
  await host.ask("highlight-the-words", { stem, evalData: evalDataOf([{ answer: "ran", ansSeq: 1 }]) });
  await word("ran").click();
  // `index` isn't compared, only that the tapped word still belongs to answer 1.
  expect(host.answer()).toMatchObject([{ answer: "ran", ansSeq: 1 }]);
});

test("keys go from word to word and choose them", async () => {
  await host.ask("highlight-the-words", nineWords);
  // Tab reaches the first word and the blank after it is a press of the space bar, which chooses
  // "Yesterday". Two arrows lead to the third word, and Enter chooses "went".
  await userEvent.keyboard("{Tab} {ArrowRight}{ArrowRight}{Enter}");
  expect(chosen()).toEqual(["Yesterday", "went"]);
});

test("the verdict stands at the words, which can't be chosen any more", async () => {
  await host.ask("highlight-the-words", nineWords);
  await word("I").click();
  await word("went").click();
  host.answer();
  // This tap comes too late: the answer has been read already.
  await word("bread").click();
  const correctAnswer = [{ answer: "went" }, { answer: "buy" }];
  // The verdicts follow the chosen words in the order of the text: "I" is wrong, "went" is right.
  // "buy" was not chosen, and its feedback comes from `uncheckedAnsFeedbacks`.
  host.grade({
    evalAnswers: [false, true],
    correctAnswer,
    feedback: ["past of go"],
    uncheckedAnsFeedbacks: ["$5?"],
  });
  expect(host.texts(".wrong-block .textNode")).toEqual(["I"]);
  expect(host.texts(".correct-block .textNode")).toEqual(["went"]);
  expect(host.texts("#infoContainer")).toEqual(["you got 1 out of 2 correct"]);
  expect(host.texts(".feedback-bubble")).toEqual(["past of go", "$5?"]);

  host.all(".textNode")[0]!.click();
  // Neither the tap on "Yesterday" nor the late one on "bread" counts: grading starts from the
  // state whose answer was read.
  expect(chosen()).toEqual(["I", "went"]);
});

test("a quiz shows the chosen words again", async () => {
  playAs("quiz");
  // Words are restored by `index` alone, as the texts are empty. With nine words counted from 1, 0
  // and 12 name none and are dropped; 3 is "went" and 7 is "and".
  const lastUserInput = JSON.stringify([0, 3, 7, 12].map((index) => ({ answer: "", ansSeq: null, index })));
  await host.ask("highlight-the-words", { ...nineWords, lastUserInput });
  expect(chosen()).toEqual(["went", "and"]);
});
