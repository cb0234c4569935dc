import type { AuthoredOption, EvalData, Policy, QuestionInstance } from "../../src/assessment/records.ts";
import type { Dice } from "./dice.ts";
import type { Draft, Option } from "./draft.ts";
import { markup, paragraph } from "./markup.ts";

type Of<Type extends Draft["type"]> = Extract<Draft, { type: Type }>;

/** A question ready to be shown: what the learner's device draws, and what an answer is measured by. */
export interface Prepared {
  shown: Pick<QuestionInstance, "stem"> & Partial<QuestionInstance>;
  /** The correct answer for display. */
  answer: unknown;
  key: EvalData["instance"] & { answer: unknown[] };
  policies?: Policy[];
  allowVariants?: boolean;
  /** What the page of a learner who knows the answer sends: JSON text. */
  rightInput: string;
}

/** Options and items come in a new order each time. */
export function prepare(draft: Draft, dice: Dice): Prepared {
  switch (draft.type) {
    case "multiple-choice":
      return options(draft.stem, dice.shuffled(distinct([draft.right], draft.wrong)));
    case "select-all-that-apply":
      return options(draft.stem, dice.shuffled(distinct(draft.right, draft.wrong)));
    case "true-false":
      return trueOrFalse(draft);
    case "discussion":
      return discussion(draft);
    case "short-answer":
      return shortAnswer(draft);
    case "fill-in-the-blanks":
      return blanks(draft);
    case "highlight-the-words":
      return highlight(draft);
    case "drag-and-drop":
      return dragAndDrop(draft, dice);
    case "arithmetic-interactive":
      return arithmetic(draft);
  }
}

interface Choice {
  text: string;
  comment: string;
  isRight: boolean;
}

const marked = ([text, comment]: Option): Choice => ({ text, comment, isRight: true });
const unmarked = ([text, comment]: Option): Choice => ({ text, comment, isRight: false });

/** With fresh numbers, two mistakes may lead to the same wrong answer, or one to the right answer. */
function distinct(right: Option[], wrong: Option[]): Choice[] {
  const choices = [...right.map(marked), ...wrong.map(unmarked)];
  return choices.filter(({ text }, index) => choices.findIndex((other) => other.text === text) === index);
}

/** An answer names its options by letter: texts that differ little would count as equal when compared. */
function options(stem: string, choices: Choice[], letters = "ABCDEFGH"): Prepared {
  const keyed = choices.map((choice, index) => ({ ...choice, letter: letters[index]! }));
  const right = keyed.filter(({ isRight }) => isRight);
  const keys = right.map(({ letter }) => letter);
  return {
    shown: {
      stem: { displayText: paragraph(stem) },
      responseObjects: keyed.map(({ text, letter }) => ({
        displayText: markup(text),
        optionKey: letter,
        orderText: letter,
      })),
    },
    answer: right.map(({ text }) => markup(text)).join(", "),
    key: {
      answer: keys,
      responseObjects: keyed.map(({ letter, comment, isRight }) => ({
        displayText: letter,
        isCorrect: isRight ? "T" : "F",
        feedback: markup(comment),
      })),
    },
    rightInput: JSON.stringify(keys),
  };
}

function trueOrFalse({ stem, isTrue, right, wrong }: Of<"true-false">): Prepared {
  const choices = [true, false].map((value) => ({
    text: value ? "True" : "False",
    comment: value === isTrue ? right : wrong,
    isRight: value === isTrue,
  }));
  return options(stem, choices, "TF");
}

function discussion({ stem, opinions }: Of<"discussion">): Prepared {
  const prepared = options(stem, opinions.map(marked));
  const first = prepared.key.answer.slice(0, 1);
  return { ...prepared, key: { ...prepared.key, answer: first }, rightInput: JSON.stringify(first) };
}

function shortAnswer({ stem, accepts, right, wrong, mistakes = [], strict }: Of<"short-answer">): Prepared {
  const comment = (text: string, feedback: string, isCorrect: "T" | "F"): AuthoredOption => ({
    displayText: text,
    isCorrect,
    feedback: markup(feedback),
  });
  return {
    shown: { stem: { displayText: paragraph(stem) }, isAnswerNumeric: [isTypedOnDigits(accepts[0] ?? "")] },
    answer: accepts[0],
    key: {
      answer: accepts,
      responseObjects: [
        ...accepts.map((text) => comment(text, right, "T")),
        ...mistakes.map(([text, why]) => comment(text, why, "F")),
        { displayText: "", isCorrect: "F", feedbackWrong: markup(wrong) },
      ],
    },
    allowVariants: accepts.length > 1,
    ...(strict && { policies: [{ name: "strict-grammar-check", value: true }] }),
    rightInput: JSON.stringify(accepts.slice(0, 1)),
  };
}

const MARKED = /\[\[(.+?)\]\]/g;

function markedTexts(stem: string): string[] {
  return Array.from(stem.matchAll(MARKED), ([, text]) => text!);
}

function blanks({ stem, comments }: Of<"fill-in-the-blanks">): Prepared {
  const accepted = markedTexts(stem).map((text) => text.split("|"));
  return {
    shown: {
      stem: { displayText: paragraph(stem.replace(MARKED, "@@ANS_SEQ@@")) },
      isAnswerNumeric: accepted.map((texts) => texts.every(isTypedOnDigits)),
    },
    answer: accepted.map(([first]) => first).join(", "),
    key: {
      answer: accepted.map((texts) => (texts.length > 1 ? texts : texts[0])),
      responseObjects: accepted.map(([first], index) => ({
        displayText: first,
        isCorrect: "T",
        feedback: markup(comments[index]?.right ?? ""),
        feedbackWrong: markup(comments[index]?.wrong ?? ""),
      })),
    },
    rightInput: JSON.stringify(accepted.map(([first]) => first)),
  };
}

function highlight({ stem, comments }: Of<"highlight-the-words">): Prepared {
  // What to look for stands on a line of its own, before the text.
  const lines = stem.split(/(?<=^[^:?]+[:?]) /);
  const words = markedTexts(stem).map((text, index) => ({ answer: markup(text), ansSeq: index + 1 }));
  return {
    shown: {
      stem: { displayText: lines.map((line) => paragraph(line.replace(MARKED, "@@ANS_SEQ@@"))).join("") },
    },
    answer: words,
    key: {
      answer: words.map((word) => ({ ...word, wordsTolerance: 0 })),
      responseObjects: words.map(({ answer, ansSeq }, index) => ({
        displayText: answer,
        ansSeq,
        isCorrect: "T",
        feedback: markup(comments[index]?.found ?? ""),
        feedbackWrong: markup(comments[index]?.missed ?? ""),
      })),
    },
    rightInput: JSON.stringify(words.map((word, place) => ({ ...word, index: placesOfWords(stem)[place] }))),
  };
}

/** Where the words to find stand among all words, from 1; a formula is one word. */
function placesOfWords(stem: string): number[] {
  const words = stem
    .replace(MARKED, "@@ANS_SEQ@@")
    .replace(/\$[^$]+\$/g, "formula")
    .replace(/<[^>]+>/g, " ")
    .trim()
    .split(/\s+/);
  return words.flatMap((word, index) => (word.includes("@@ANS_SEQ@@") ? index + 1 : []));
}

/** An item's markup is its key, so that a given answer can be drawn again from itself. */
function dragAndDrop({ stem, groups }: Of<"drag-and-drop">, dice: Dice): Prepared {
  const items = dice
    .shuffled(groups.flatMap((group) => group.items.map((text) => ({ group, text: markup(text) }))))
    .map((item, index) => ({ ...item, ansSeq: index + 1 }));
  const drawn = items.map(({ text }) => `<span class="drag-item@@@placeholder@@@">${text}</span>`);
  const pairs = groups.flatMap(({ name, items: texts }) =>
    texts.map((text) => ({ category: name, item: markup(text) })),
  );
  return {
    shown: {
      stem: { displayText: `${paragraph(stem)}<p>${drawn.join(" ")}</p>` },
      responseObjects: items.map(({ text, ansSeq }) => ({ displayText: text, optionKey: text, ansSeq })),
      categories: groups.map(({ name }) => name),
      dropCount: Object.fromEntries(groups.map(({ name, items: texts }) => [name, texts.length])),
    },
    answer: pairs.map(({ category, item }) => `${category}: ${item}`).join("<br>"),
    key: {
      answer: pairs,
      responseObjects: items.map(({ group, text, ansSeq }) => ({
        displayText: text,
        ansSeq,
        category: group.name,
        isCorrect: "T",
        feedback: markup(group.right),
        feedbackWrong: markup(group.wrong),
      })),
    },
    rightInput: JSON.stringify(pairs),
  };
}

function arithmetic({ first, operator, second }: Of<"arithmetic-interactive">): Prepared {
  const values = { operand1: first, operand2: second, operator };
  return {
    shown: { stem: { displayText: "" } },
    answer: "",
    key: {
      answer: [],
      questionVariableVaules: Object.entries(values).map(([name, value]) => ({ name, value })),
    },
    // The exercise checks every digit itself, and then always sends the same.
    rightInput: "123",
  };
}

/** Phones then offer a keyboard of digits, which has no minus sign and no fraction bar. */
function isTypedOnDigits(text: string): boolean {
  return /^\d+(\.\d+)?$/.test(text);
}
