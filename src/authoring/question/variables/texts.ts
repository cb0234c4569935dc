import type { Answers } from "../kinds/answers";
import type { Question } from "../state";

/** The question with every text that its author wrote for learners changed in the same way. */
export function withTexts(question: Question, change: (text: string) => string): Question {
  return {
    ...question,
    stem: change(question.stem),
    solution: change(question.solution),
    answers: answersWithTexts(question.answers, change),
    hints: question.hints.map((hint) => ({ ...hint, text: change(hint.text) })),
  };
}

function answersWithTexts(answers: Answers, change: (text: string) => string): Answers {
  const withFeedback = <Part extends { feedback: string; feedbackWrong: string }>(part: Part): Part => ({
    ...part,
    feedback: change(part.feedback),
    feedbackWrong: change(part.feedbackWrong),
  });
  switch (answers.type) {
    case "short-answer":
      return {
        ...withFeedback(answers),
        text: change(answers.text),
        alternates: answers.alternates.map(change),
      };
    case "fill-in-the-blanks":
    case "highlight-the-words":
      return {
        ...answers,
        blanks: answers.blanks.map((blank) => ({
          ...withFeedback(blank),
          alternates: blank.alternates.map(change),
        })),
      };
    case "drag-and-drop":
      return { ...answers, categories: answers.categories.map(withFeedback) };
    case "geometry-interactive":
      return answers;
    default:
      return {
        ...answers,
        options: answers.options.map((option) => ({
          ...option,
          text: change(option.text),
          feedback: change(option.feedback),
        })),
      };
  }
}
