import { PracticeQuestion } from "../../assessment/grading/practice-lib";
import type { QuestionTypeName } from "../../assessment/records";
import { checkRelativeUrlsInQuestion } from "../../runtime/markup-text";
import { dragAndDrop } from "../drag-and-drop/kind";
import { fillInTheBlanks } from "../fill-in-the-blanks/kind";
import { highlightTheWords } from "../highlight-the-words/kind";
import { discussion, multipleChoice, selectAll } from "../options/kinds";
import type { Kind } from "../renderer";
import { shortAnswer } from "../short-answer/kind";
import type { Answered } from "./answered";
import {
  type Given,
  givenItems,
  givenOptions,
  givenTexts,
  givenWords,
  hasPlaces,
  wordsAsOptions,
} from "./given";

type Drawn = ReturnType<typeof drawn>;

const choice = (answer: Answered) => drawn(multipleChoice, givenOptions(answer));

const kinds: Record<QuestionTypeName, (answer: Answered) => Drawn> = {
  "multiple-choice": choice,
  "true-false": choice,
  "select-all-that-apply": (answer) => drawn(selectAll, givenOptions(answer)),
  discussion: (answer) => drawn(discussion, givenOptions(answer)),
  "short-answer": (answer) => drawn(shortAnswer, givenTexts(answer)),
  "fill-in-the-blanks": (answer) => drawn(fillInTheBlanks, givenTexts(answer)),
  "drag-and-drop": (answer) => drawn(dragAndDrop, givenItems(answer)),
  "highlight-the-words": (answer) =>
    hasPlaces(answer)
      ? drawn(highlightTheWords, givenWords(answer))
      : drawn(selectAll, givenOptions(wordsAsOptions(answer))),
  // Drawings and worked sheets aren't kept: for these kinds, rows of text tell what is known of the answer.
  "geometry-interactive": choice,
  "arithmetic-interactive": choice,
};

/**
 * The question as the player showed it after the answer, with the correct answer where the learner missed it. Nothing
 * in it can be tapped.
 */
export function asAnswered(answer: Answered): Drawn {
  const { questionTypeName } = answer.questionInstance;
  // An older app may get questions of a kind that it doesn't know.
  const draw = Object.hasOwn(kinds, questionTypeName) ? kinds[questionTypeName] : choice;
  return draw(answer);
}

function drawn<State>(kind: Kind<State>, { question, verdict }: Given) {
  const prepared = new PracticeQuestion().loadPractice(
    { ...question, questionTypeName: kind.type },
    { isApp: assessment_configs.isApp() },
  );
  // Question and feedback may both hold pictures of the content service.
  checkRelativeUrlsInQuestion(prepared);
  checkRelativeUrlsInQuestion({ feedback: verdict.feedback });
  const graded = kind.grade(kind.begin(prepared, verdict.userAnswer), verdict, true);
  const isMissed = !verdict.correct && verdict.correctAnswer.length > 0;
  const state = isMissed && kind.reveal ? kind.reveal(graded, verdict) : graded;
  return { stem: kind.stem(state, closed), response: kind.response(state, closed) };
}

const closed = () => {};
