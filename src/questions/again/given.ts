// What the kinds of questions need to show an answer again. An attempt may be kept without the options of its
// questions: they are made from the answers then.

import { typedText } from "../../assessment/grading/typed-text";
import type { EvalResponse, QuestionInstance, ResponseObject } from "../../assessment/records";
import { inert } from "../../platform/markup";
import type { DragDropAnswerEntry } from "../drag-and-drop/state";
import { isStoredAs } from "../drag-and-drop/stored-item";
import type { HighlightAnswerEntry } from "../highlight-the-words/state";
import { correctOptions } from "../options/correct-options";
import { type Answered, isRight } from "./answered";

export interface Given {
  question: QuestionInstance;
  /**
   * The verdict, with the learner's answer in the question's own terms, so that it can be put back into the question.
   */
  verdict: EvalResponse & { userAnswer: unknown[]; correctAnswer: unknown[] };
}

const listOf = (answer: unknown): any[] => [answer ?? []].flat();

/** Whether each entry of the answer is right. */
function marksOf(answer: Answered): boolean[] {
  const { evalAnswers, correct, userAnswer } = answer;
  const marks = [evalAnswers ?? correct ?? []].flat();
  return listOf(userAnswer).map((_, entry) => marks[entry] ?? isRight(answer));
}

function given(
  answer: Answered,
  change: Partial<Given["verdict"]>,
  question: Partial<QuestionInstance> = {},
) {
  const verdict = {
    correct: isRight(answer),
    userAnswer: listOf(answer.userAnswer),
    evalAnswers: marksOf(answer),
    correctAnswer: listOf(answer.correctAnswer),
    feedback: listOf(answer.feedback),
    ...change,
  };
  return { question: { ...answer.questionInstance, ...question }, verdict };
}

// Texts

/** For a short answer, and for the blanks in a text. */
export function givenTexts(answer: Answered): Given {
  const isOne = answer.questionInstance.questionTypeName === "short-answer";
  const accepted = listOf(answer.correctAnswer);
  return given(answer, { correctAnswer: isOne ? [anyOf(accepted)] : accepted.map(anyOf) });
}

function anyOf(accepted: unknown): string {
  const texts = [accepted].flat().map(String).map(typedText);
  return texts.length > 1 ? `${texts.join(" , ")} (any of these)` : texts.join("");
}

// Options

/**
 * In the question's own order, where the attempt has its options. Else what the learner chose comes first, and beside
 * each mistake what would have been right.
 */
export function givenOptions(answer: Answered): Given {
  const { responseObjects = [], questionTypeName } = answer.questionInstance;
  const known = [...responseObjects];
  const optionOf = (entry: unknown): ResponseObject => {
    const text = String(entry);
    const isSame = correctOptions([text]);
    const option =
      known.find(({ optionKey }) => optionKey === text) ?? known.find((other) => isSame(other.displayText));
    if (option) return option;
    const made = { displayText: text };
    known.push(made);
    return made;
  };
  const chosen = listOf(answer.userAnswer).map(optionOf);
  const right = listOf(answer.correctAnswer).map(optionOf);
  const missed = right.filter((option) => !chosen.includes(option));
  const marks = marksOf(answer);
  const pairs = chosen.flatMap((option, entry) => [option, ...(marks[entry] ? [] : missed.splice(0, 1))]);
  const isWhole = known.length === responseObjects.length;
  const rows = isWhole ? known : [...new Set([...pairs, ...missed, ...known])];

  // Not the option's own key, which may read like another option's text.
  const keysOf = (options: ResponseObject[]) => options.map((option) => `row ${rows.indexOf(option)}`);
  // Marks and feedback have to be in the order of the rows.
  const entries = [...chosen.keys()].sort(
    (one, other) => rows.indexOf(chosen[one]!) - rows.indexOf(chosen[other]!),
  );
  const inOrder = <Entry>(list: Entry[]) =>
    list.length === chosen.length ? entries.map((entry) => list[entry]!) : list;
  return given(
    answer,
    {
      userAnswer: keysOf(inOrder(chosen)),
      correctAnswer: keysOf(right),
      evalAnswers: inOrder(marks),
      feedback: inOrder(listOf(answer.feedback)),
    },
    {
      responseObjects: rows.map((option, row) => ({
        ...option,
        optionKey: `row ${row}`,
        // The "T" before "True" is left out.
        ...(questionTypeName === "true-false" && { orderText: "" }),
      })),
    },
  );
}

// Words

/** Older attempts don't tell where in the text the words stand. */
export const hasPlaces = ({ userAnswer }: Answered): boolean =>
  listOf(userAnswer).every((word) => typeof word?.index === "number");

export function givenWords(answer: Answered): Given {
  const marks = marksOf(answer);
  const words = (listOf(answer.userAnswer) as HighlightAnswerEntry[])
    .map((word, entry) => ({ word, mark: marks[entry]! }))
    .sort((one, other) => one.word.index - other.word.index);
  const responseObjects = (listOf(answer.correctAnswer) as HighlightAnswerEntry[]).map(
    ({ answer: displayText, ansSeq }, place) => ({ displayText, ansSeq: ansSeq ?? place + 1 }),
  );
  return given(
    answer,
    { userAnswer: words.map(({ word }) => word), evalAnswers: words.map(({ mark }) => mark) },
    { responseObjects, evalData: undefined },
  );
}

/** The text as it reads, and below it the words as if they had been options. */
export function wordsAsOptions(answer: Answered): Answered {
  const texts = (words: unknown) => listOf(words).map((word) => word?.answer ?? word);
  const correctAnswer = texts(answer.correctAnswer);
  const open = [...correctAnswer];
  const { stem, ...question } = answer.questionInstance;
  const displayText = stem.displayText.replaceAll("@@ANS_SEQ@@", () => open.shift() ?? "");
  const questionInstance = { ...question, stem: { displayText }, responseObjects: undefined };
  return { ...answer, userAnswer: texts(answer.userAnswer), correctAnswer, questionInstance };
}

// Items in categories

/** In the order in which the question fills its places: by category, then by the items' order in the text. */
export function givenItems(answer: Answered): Given {
  const { stem, categories = [], dropCount } = answer.questionInstance;
  const chosen: DragDropAnswerEntry[] = listOf(answer.userAnswer);
  const right: DragDropAnswerEntry[] = listOf(answer.correctAnswer);
  const named = [...right, ...chosen].map(({ item }) => item);
  const responseObjects = [...inert(stem.displayText).querySelectorAll("[class^='drag-item']")].map(
    (element, index) => {
      const displayText = element.innerHTML.trim();
      const optionKey = named.find((item) => isStoredAs(displayText, item)) ?? displayText;
      return { displayText, optionKey, ansSeq: index + 1 };
    },
  );
  const placeOf = ({ category, item }: DragDropAnswerEntry) =>
    categories.indexOf(category) * responseObjects.length +
    responseObjects.findIndex(({ optionKey }) => optionKey === item);
  const marks = marksOf(answer);
  const placed = chosen
    .map((entry, index) => ({ entry, mark: marks[index]! }))
    .sort((one, other) => placeOf(one.entry) - placeOf(other.entry));
  const countIn = (category: string) =>
    Math.max(
      ...[right, chosen].map((entries) => entries.filter((entry) => entry.category === category).length),
    );
  return given(
    answer,
    { userAnswer: placed.map(({ entry }) => entry), evalAnswers: placed.map(({ mark }) => mark) },
    {
      responseObjects,
      dropCount: dropCount ?? Object.fromEntries(categories.map((category) => [category, countIn(category)])),
    },
  );
}
