/*
 * Turns an author's draft into the stem, answer objects and solution of a question's content.
 * contentOf branches on the draft's type, runs the stem and solution through paragraph, and leaves
 * the more involved answers to a helper. For blanks and highlighted words, the markers in the stem
 * and the ansSeq numbers come from the same pattern, so they agree in order. Only the choice and
 * drag-and-drop branches use the dice.
 */
import type { QuestionContent } from "../../src/assessment/authored/index.ts";
import type { AuthoredOption } from "../../src/assessment/records.ts";
import type { Dice } from "./dice.ts";
import type { Draft, Option } from "./draft.ts";
import { markup, paragraph } from "./markup.ts";

type Of<Type extends Draft["type"]> = Extract<Draft, { type: Type }>;

/** Marks each place of a stem from which an answer was cut out. */
export const MARKER = "@@ANS_SEQ@@";

/**
 * A question of the bank as the question builder would have saved it. Options and items come in a new order each time.
 */
export function contentOf(draft: Draft, dice: Dice): QuestionContent {
  const solution = paragraph(draft.solution);
  const stem = (displayText: string) => ({ displayText });
  switch (draft.type) {
    case "multiple-choice":
    case "select-all-that-apply": {
      const right = draft.type === "multiple-choice" ? [draft.right] : draft.right;
      // Right options go first because distinct keeps the first of equal texts: if a wrong option
      // matches the right one, the right one survives. Numbering comes last, so displayOrder runs
      // from 1 without gaps.
      const responseObjects = dice
        .shuffled(distinct([...right.map(marked), ...draft.wrong.map(unmarked)]))
        .map((option, index) => ({ ...option, displayOrder: index + 1 }));
      return { stem: stem(paragraph(draft.stem)), responseObjects, solution };
    }
    case "true-false": {
      const comment = (value: boolean) => (value === draft.isTrue ? draft.right : draft.wrong);
      const responseObjects = [
        option(["True", comment(true)], draft.isTrue),
        option(["False", comment(false)], !draft.isTrue),
      ];
      return { stem: stem(paragraph(draft.stem)), responseObjects, solution };
    }
    case "discussion":
      return { stem: stem(paragraph(draft.stem)), responseObjects: draft.opinions.map(unmarked), solution };
    case "short-answer":
      return { stem: stem(paragraph(draft.stem)), responseObjects: shortAnswer(draft), solution };
    case "fill-in-the-blanks":
      return { stem: stem(paragraph(withMarkers(draft.stem))), responseObjects: blanks(draft), solution };
    // The stem is split at the space after its first colon or question mark, and nowhere later.
    // "Find the two words: The [[distance]] …" becomes two paragraphs; a stem without either sign
    // stays one.
    case "highlight-the-words": {
      // What to look for stands on a line of its own, before the text.
      const lines = draft.stem.split(/(?<=^[^:?]+[:?]) /).map((line) => paragraph(withMarkers(line)));
      return { stem: stem(lines.join("")), responseObjects: highlights(draft), solution };
    }
    case "drag-and-drop": {
      const responseObjects = dragItems(draft, dice);
      const places = responseObjects.map(() => MARKER).join(" ");
      return { stem: stem(`${paragraph(draft.stem)}<p>${places}</p>`), responseObjects, solution };
    }
    // The one type left, arithmetic-interactive, has no stem of its own.
    default:
      return { stem: stem(""), solution };
  }
}

const option = ([text, comment]: Option, isRight: boolean): AuthoredOption => ({
  displayText: markup(text),
  isCorrect: isRight ? "T" : "F",
  feedback: markup(comment),
});
const marked = (given: Option) => option(given, true);
const unmarked = (given: Option) => option(given, false);

/** With fresh numbers, two mistakes may lead to the same wrong answer, or one to the right answer. */
const distinct = (options: AuthoredOption[]): AuthoredOption[] =>
  options.filter(
    ({ displayText }, index) => options.findIndex((other) => other.displayText === displayText) === index,
  );

/**
 * The first accepted text is shown and the others become variations, a key that is left out when
 * there are none. Each mistake follows as an answer marked "F" with its own feedback.
 */
function shortAnswer({ accepts, right, wrong, mistakes = [] }: Of<"short-answer">): AuthoredOption[] {
  const [displayText, ...variations] = accepts;
  return [
    {
      displayText,
      isCorrect: "T",
      ...(variations.length > 0 && { variations }),
      feedback: markup(right),
      feedbackWrong: markup(wrong),
    },
    ...mistakes.map(([text, why]) => ({ displayText: text, isCorrect: "F", feedback: markup(why) })),
  ];
}

/**
 * The lazy match ends at the nearest "]]", so two blanks in one stem stay apart. matchAll needs
 * the g flag and throws without it.
 */
const MARKED = /\[\[(.+?)\]\]/g;
const withMarkers = (stem: string) => stem.replace(MARKED, MARKER);
const markedTexts = (stem: string) => Array.from(stem.matchAll(MARKED), ([, text]) => text!);

function blanks({ stem, comments }: Of<"fill-in-the-blanks">): AuthoredOption[] {
  return markedTexts(stem).map((text, index) => {
    // "[[2|2.0]]" shows 2 and also accepts 2.0.
    const [displayText, ...variations] = text.split("|");
    return {
      displayText,
      isCorrect: "T",
      ...(variations.length > 0 && { variations }),
      ansSeq: index + 1,
      feedback: markup(comments[index]?.right ?? ""),
      feedbackWrong: markup(comments[index]?.wrong ?? ""),
    };
  });
}

function highlights({ stem, comments }: Of<"highlight-the-words">): AuthoredOption[] {
  return markedTexts(stem).map((text, index) => ({
    displayText: markup(text),
    isCorrect: "T",
    ansSeq: index + 1,
    wordsTolerance: 0,
    feedback: markup(comments[index]?.found ?? ""),
    feedbackWrong: markup(comments[index]?.missed ?? ""),
  }));
}

function dragItems({ groups }: Of<"drag-and-drop">, dice: Dice): AuthoredOption[] {
  const items = groups.flatMap((group) =>
    group.items.map((text) => ({
      displayText: markup(text),
      isCorrect: "T",
      category: group.name,
      feedback: markup(group.right),
      feedbackWrong: markup(group.wrong),
    })),
  );
  // Shuffles a copy that holds the same objects, so indexOf finds each item by identity, even if
  // two texts are equal. Items A, B, C placed as C, A, B get the numbers 2, 3 and 1.
  const places = dice.shuffled(items);
  return items.map((item) => {
    const ansSeq = places.indexOf(item) + 1;
    return { ...item, ansSeq, displayOrder: ansSeq };
  });
}
