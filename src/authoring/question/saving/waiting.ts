import { answerPlaces, hasContent } from "../../rich-text";
import { nameOf } from "../kinds/drag-and-drop/changes";
import type { Question } from "../state";

/**
 * Whether something is written that the service only takes together with an answer, which is still missing: feedback,
 * alternates, or the name of a box.
 */
export function waitsForAnswer({ answers, stem, hasFeedback }: Question): boolean {
  const hasRemarks = ({ feedback = "", feedbackWrong = "" }) =>
    hasFeedback && hasContent(feedback + feedbackWrong);
  switch (answers.type) {
    case "short-answer":
      return !answers.text.trim() && (hasRemarks(answers) || answers.alternates.some(hasContent));
    case "drag-and-drop": {
      const places = answerPlaces(stem).map(({ number }) => number);
      const filled = answers.items
        .filter(({ number }) => places.includes(number))
        .map(({ category }) => category);
      return answers.categories.some(
        (box) => !filled.includes(box.id) && (box.name !== nameOf(box.id) || hasRemarks(box)),
      );
    }
    case "fill-in-the-blanks":
    case "highlight-the-words":
    case "geometry-interactive":
      return false;
    default:
      return answers.options.some((option) => !option.text && hasRemarks(option));
  }
}
