import type { AuthoredQuestion, QuestionContent } from "../../src/assessment/authored.ts";
import { hasFormula, isMarkup } from "../../src/assessment/grading/answer-markup.ts";
import type { AuthoredOption, QuestionTypeName } from "../../src/assessment/records.ts";
import { replaceInText, replaceVariables } from "../../src/assessment/variables.ts";
import type { Asked, Question } from "./bank.ts";
import type { Dice } from "./dice.ts";
import { prepare } from "./prepare.ts";
import { drawForLearner } from "./variables/draw.ts";

/** A question that a member wrote, as learners are asked it. Nothing for an object of the geometry tool. */
export function questionFrom(record: AuthoredQuestion): Question | undefined {
  const type = record.questionType?.name;
  if (!type || type === "geometry-interactive" || type === "ilo-component") return undefined;
  return {
    id: record._id,
    concept: record.encodedIDs?.[0] ?? "",
    level: record.tags?.level ?? "medium",
    type,
    isKey: false,
    ask: (dice) => asked(record, type, dice),
  };
}

function asked(record: AuthoredQuestion, type: QuestionTypeName, dice: Dice): Asked {
  const { questionVariables = [], questionData = {}, hints = [], policies = [] } = record;
  const values = drawForLearner(questionVariables, dice);
  const names = [...values.keys()];
  const value = (name: string) => values.get(name)!;
  const html = (text = "") => replaceVariables(text, names, value);
  const plain = (text = "") => replaceInText(text, names, value);
  const answer = (text: string) => (isPlain(type, text) ? plain(text) : html(text));

  const shuffles = policies.some(({ name, value }) => name === "shuffle_options" && String(value) === "true");
  const responseObjects = (questionData.responseObjects ?? []).map((option) => written(option, html, answer));
  const content: QuestionContent = {
    stem: { displayText: html(questionData.stem?.displayText) },
    responseObjects: shuffles ? dice.shuffled(responseObjects) : responseObjects,
  };
  return {
    hints: hints.map(html),
    solution: html(questionData.solution),
    prepared: prepare(type, content),
    policies,
    allowVariants: type === "short-answer",
  };
}

function written(
  option: AuthoredOption,
  html: (text?: string) => string,
  answer: (text: string) => string,
): AuthoredOption {
  const { displayText = "", variations, feedback, feedbackWrong } = option;
  return {
    ...option,
    displayText: answer(displayText),
    ...(variations && { variations: variations.map(answer) }),
    ...(feedback && { feedback: html(feedback) }),
    ...(feedbackWrong && { feedbackWrong: html(feedbackWrong) }),
  };
}

/** What learners type or highlight is stored as it reads. */
function isPlain(type: QuestionTypeName, text: string): boolean {
  if (type === "highlight-the-words") return !isMarkup(text);
  return (type === "short-answer" || type === "fill-in-the-blanks") && !hasFormula(text);
}
