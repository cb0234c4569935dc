import { type BlanksState, firstBlanks } from "./blanks/state";
import { type DragAndDropState, firstDragAndDrop } from "./drag-and-drop/state";
import { firstGeometry, type GeometryState } from "./geometry/state";
import { firstOptions, type OptionsState } from "./options/state";
import { firstShortAnswer, type ShortAnswerState } from "./short-answer/state";

/** What the author says about answers; `type` is the question's type. */
export type Answers = OptionsState | ShortAnswerState | BlanksState | DragAndDropState | GeometryState;

export type QuestionType = Answers["type"];

/** The answers that a new question of a type begins with. */
export const firstAnswers = {
  "multiple-choice": firstOptions("multiple-choice"),
  "select-all-that-apply": firstOptions("select-all-that-apply"),
  "true-false": firstOptions("true-false"),
  discussion: firstOptions("discussion"),
  "short-answer": firstShortAnswer,
  "fill-in-the-blanks": firstBlanks("fill-in-the-blanks"),
  "highlight-the-words": firstBlanks("highlight-the-words"),
  "drag-and-drop": firstDragAndDrop,
  "geometry-interactive": firstGeometry,
} satisfies Record<QuestionType, Answers>;

/** The service also has types that can't be written here. */
export const isQuestionType = (type: string): type is QuestionType => Object.hasOwn(firstAnswers, type);
