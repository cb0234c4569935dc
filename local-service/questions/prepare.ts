import type { QuestionContent } from "../../src/assessment/authored/index.ts";
import type {
  AuthoredOption,
  EvalData,
  QuestionInstance,
  QuestionTypeName,
} from "../../src/assessment/records.ts";
import { MARKER } from "./content.ts";
import type { Draft } from "./draft.ts";

/** A question ready to be shown: what the learner's device draws, and what an answer is measured by. */
export interface Prepared {
  shown: Pick<QuestionInstance, "stem"> & Partial<QuestionInstance>;
  /** The correct answer for display. */
  answer: unknown;
  key: EvalData["instance"] & { answer: unknown[] };
  /** What the page of a learner who knows the answer sends: JSON text. */
  rightInput: string;
}

/** Prepares a question for one learner. Stem and options keep their order. */
export function prepare(type: QuestionTypeName, { stem, responseObjects = [] }: QuestionContent): Prepared {
  const text = stem?.displayText ?? "";
  const inStem = responseObjects.toSorted((one, other) => (one.ansSeq ?? 0) - (other.ansSeq ?? 0));
  switch (type) {
    case "short-answer":
      return shortAnswer(text, responseObjects);
    case "fill-in-the-blanks":
      return blanks(text, inStem);
    case "highlight-the-words":
      return highlight(text, inStem);
    case "drag-and-drop":
      return dragAndDrop(text, inStem, responseObjects);
    case "discussion":
      return discussion(text, responseObjects);
    default:
      return options(text, responseObjects, type === "true-false" ? "TF" : undefined);
  }
}

const isRight = ({ isCorrect }: AuthoredOption) => isCorrect === "T";

/** An answer names its options by letters. By their texts, options that differ little would count as equal. */
function options(
  stem: string,
  choices: AuthoredOption[],
  letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ",
): Prepared & { key: { answer: string[] } } {
  const right = choices.filter(isRight);
  const keys = right.map((choice) => letters[choices.indexOf(choice)]!);
  return {
    shown: {
      stem: { displayText: stem },
      responseObjects: choices.map(({ displayText = "" }, index) => ({
        displayText,
        optionKey: letters[index],
        orderText: letters[index],
      })),
    },
    answer: right.map(({ displayText }) => displayText).join(", "),
    key: {
      answer: keys,
      responseObjects: choices.map(({ isCorrect, feedback }, index) => ({
        displayText: letters[index],
        isCorrect,
        feedback,
      })),
    },
    rightInput: JSON.stringify(keys),
  };
}

/** Every opinion is right, and one is enough. */
function discussion(stem: string, opinions: AuthoredOption[]): Prepared {
  const prepared = options(
    stem,
    opinions.map((opinion) => ({ ...opinion, isCorrect: "T" })),
  );
  const first = prepared.key.answer.slice(0, 1);
  return { ...prepared, key: { ...prepared.key, answer: first }, rightInput: JSON.stringify(first) };
}

/** The first record says what is right; others are mistakes that have a comment of their own. */
function shortAnswer(stem: string, [right = {}, ...mistakes]: AuthoredOption[]): Prepared {
  const accepted = acceptedBy(right);
  return {
    shown: { stem: { displayText: stem }, isAnswerNumeric: [isTypedOnDigits(accepted[0] ?? "")] },
    answer: accepted[0],
    key: {
      answer: accepted,
      responseObjects: [
        ...accepted.map((displayText) => ({ displayText, isCorrect: "T", feedback: right.feedback })),
        ...mistakes,
        { displayText: "", isCorrect: "F", feedbackWrong: right.feedbackWrong },
      ],
    },
    rightInput: JSON.stringify(accepted.slice(0, 1)),
  };
}

const acceptedBy = ({ displayText = "", variations = [] }: AuthoredOption): string[] =>
  [displayText, ...variations].filter(Boolean);

function blanks(stem: string, answers: AuthoredOption[]): Prepared {
  const accepted = answers.map(acceptedBy);
  return {
    shown: {
      stem: { displayText: stem },
      isAnswerNumeric: accepted.map((texts) => texts.every(isTypedOnDigits)),
    },
    answer: accepted.map(([first]) => first).join(", "),
    key: {
      answer: accepted.map((texts) => (texts.length > 1 ? texts : texts[0])),
      responseObjects: answers,
    },
    rightInput: JSON.stringify(accepted.map(([first]) => first)),
  };
}

function highlight(stem: string, answers: AuthoredOption[]): Prepared {
  const words = answers.map(({ displayText = "" }, index) => ({ answer: displayText, ansSeq: index + 1 }));
  // With a picture among the answers, each picture of the text is a word.
  const hasPicture = answers.some(({ displayText = "" }) => displayText.includes("<img"));
  const places = placesOfWords(hasPicture ? stem.replace(/<img[^>]*>/g, " picture ") : stem);
  return {
    shown: { stem: { displayText: stem } },
    answer: words,
    key: {
      answer: words.map((word, index) => ({ ...word, wordsTolerance: answers[index]!.wordsTolerance ?? 0 })),
      responseObjects: answers.map((answer, index) => ({ ...answer, ansSeq: index + 1 })),
    },
    rightInput: JSON.stringify(words.map((word, index) => ({ ...word, index: places[index] }))),
  };
}

/** Where the words to find stand among all words, from 1; a formula is one word. */
function placesOfWords(stem: string): number[] {
  const words = stem
    .replace(/<span[^>]*x-zembra-mathEditor[^>]*>[^<]*<\/span>/g, "formula")
    .replace(/<[^>]+>/g, " ")
    .trim()
    .split(/\s+/);
  return words.flatMap((word, index) => (word.includes(MARKER) ? index + 1 : []));
}

/** An item's markup is its key, so that a given answer can be drawn again from itself. */
function dragAndDrop(stem: string, inStem: AuthoredOption[], byBox: AuthoredOption[]): Prepared {
  const places = inStem.map(({ displayText = "" }, index) => ({ text: displayText, ansSeq: index + 1 }));
  const pairs = byBox
    .filter(({ category }) => category)
    .map(({ category, displayText = "" }) => ({ category: category!, item: displayText }));
  const categories = [...new Set(pairs.map(({ category }) => category))];
  const drawn = places.map(({ text }) => `<span class="drag-item@@@placeholder@@@">${text}</span>`);
  return {
    shown: {
      stem: { displayText: stem.replaceAll(MARKER, () => drawn.shift() ?? "") },
      responseObjects: places.map(({ text, ansSeq }) => ({ displayText: text, optionKey: text, ansSeq })),
      categories,
      dropCount: Object.fromEntries(
        categories.map((name) => [name, pairs.filter(({ category }) => category === name).length]),
      ),
    },
    answer: pairs.map(({ category, item }) => `${category}: ${item}`).join("<br>"),
    key: { answer: pairs, responseObjects: inStem },
    rightInput: JSON.stringify(pairs),
  };
}

/** The exercise on paper. Only its own page knows how to work it, so there is nothing to show here. */
export function arithmetic({
  first,
  operator,
  second,
}: Extract<Draft, { type: "arithmetic-interactive" }>): Prepared {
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
