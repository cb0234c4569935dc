import type { Answers, QuestionType } from "./answers";
import { blanksKind } from "./blanks/kind";
import { dragAndDropKind } from "./drag-and-drop/kind";
import { geometryKind } from "./geometry/kind";
import type { Kind } from "./kind";
import { optionsKind } from "./options/kind";
import { shortAnswerKind } from "./short-answer/kind";

type AnswersOf<Type extends QuestionType, One extends Answers = Answers> = One extends Answers
  ? Type extends One["type"]
    ? One
    : never
  : never;

/** All types of questions, in the order in which they are offered. */
export const kinds: { [Type in QuestionType]: Kind<AnswersOf<Type>> } = {
  "multiple-choice": optionsKind("Multiple Choice"),
  "select-all-that-apply": optionsKind("Select All That Apply"),
  "true-false": optionsKind("True/False"),
  "short-answer": shortAnswerKind,
  "fill-in-the-blanks": blanksKind("Fill In The Blanks"),
  "drag-and-drop": dragAndDropKind,
  "highlight-the-words": blanksKind("Highlight"),
  "geometry-interactive": geometryKind,
  discussion: optionsKind("Discussion", "always"),
};

export const kindOf = ({ type }: Answers): Kind => kinds[type] as unknown as Kind;
