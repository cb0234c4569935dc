import { PracticeQuestion } from "../../../assessment/grading/practice-lib";
import { dragAndDrop } from "../../../questions/drag-and-drop/kind";
import { fillInTheBlanks } from "../../../questions/fill-in-the-blanks/kind";
import { highlightTheWords } from "../../../questions/highlight-the-words/kind";
import { discussion, multipleChoice, selectAll } from "../../../questions/options/kinds";
import type { Kind } from "../../../questions/renderer";
import { shortAnswer } from "../../../questions/short-answer/kind";
import { checkRelativeUrlsInQuestion } from "../../../runtime/markup-text";
import {
  type Given,
  givenItems,
  givenOptions,
  givenTexts,
  givenWords,
  hasPlaces,
  wordsAsOptions,
} from "./given";
import type { Answered } from "./state";

/** The question as the player showed it after the answer, with what would have been right. Nothing in it can be tapped. */
export function asAnswered(answer: Answered) {
  switch (answer.questionInstance.questionTypeName) {
    case "short-answer":
      return drawn(shortAnswer, givenTexts(answer));
    case "fill-in-the-blanks":
      return drawn(fillInTheBlanks, givenTexts(answer));
    case "drag-and-drop":
      return drawn(dragAndDrop, givenItems(answer));
    case "highlight-the-words":
      return hasPlaces(answer)
        ? drawn(highlightTheWords, givenWords(answer))
        : drawn(selectAll, givenOptions(wordsAsOptions(answer)));
    case "select-all-that-apply":
      return drawn(selectAll, givenOptions(answer));
    case "discussion":
      return drawn(discussion, givenOptions(answer));
    default:
      return drawn(multipleChoice, givenOptions(answer));
  }
}

function drawn<State>(kind: Kind<State>, { question, verdict }: Given) {
  const prepared = new PracticeQuestion().loadPractice(
    { ...question, questionTypeName: kind.type },
    { isApp: assessment_configs.isApp() },
  );
  // Both may hold pictures of the content service.
  checkRelativeUrlsInQuestion(prepared);
  checkRelativeUrlsInQuestion({ feedback: verdict.feedback });
  const graded = kind.grade(kind.begin(prepared, verdict.userAnswer), verdict, true);
  const isMissed = !verdict.correct && verdict.correctAnswer.length > 0;
  const state = isMissed && kind.reveal ? kind.reveal(graded, verdict) : graded;
  return { stem: kind.stem(state, closed), response: kind.response(state, closed) };
}

const closed = () => {};
