/*
 * Makes a stored record into a question that can be asked many times. Each call of ask draws the
 * variables once and fills the same values into stem, options, feedback, hints and solution, so
 * that they agree with each other. The filled texts then go through prepare, while the record
 * itself keeps its placeholders for the next learner.
 */
import type { AuthoredQuestion, QuestionContent } from "../../src/assessment/authored/index.ts";
import { replaceInText, replaceVariables } from "../../src/assessment/authored/variables.ts";
import { hasFormula, isMarkup } from "../../src/assessment/grading/answer-markup.ts";
import type { AuthoredOption, QuestionTypeName } from "../../src/assessment/records.ts";
import type { Asked, Question } from "./bank.ts";
import type { Dice } from "./dice.ts";
import { prepare } from "./prepare.ts";
import { drawForLearner } from "./variables/draw.ts";

/** A question that a member wrote, as learners are asked it. Nothing for a component of a lesson. */
export function questionFrom(record: AuthoredQuestion): Question | undefined {
  const type = record.questionType?.name;
  // Callers have to expect undefined: the list of a member's questions in authored.ts leaves such
  // records out.
  if (!type || type === "ilo-component") return undefined;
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
  // The names are the keys of this very map, so a value is found for each of them.
  const value = (name: string) => values.get(name)!;
  const html = (text = "") => replaceVariables(text, names, value);
  const plain = (text = "") => replaceInText(text, names, value);
  const answer = (text: string) => (isPlain(type, text) ? plain(text) : html(text));

  // The policy may hold the boolean or the string "true"; String() covers both.
  const shuffles = policies.some(({ name, value }) => name === "shuffle_options" && String(value) === "true");
  // Whole options are shuffled below, so each keeps its own feedback wherever it lands.
  const responseObjects = (questionData.responseObjects ?? []).map((option) => written(option, html, answer));
  const stem =
    type === "geometry-interactive" ? geometryFrame(record._id) : html(questionData.stem?.displayText);
  const content: QuestionContent = {
    stem: { displayText: stem },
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

/** The geometry tool shows its objects itself. */
function geometryFrame(id: string): string {
  // Encoding keeps the inner "&qID=" within the url parameter; otherwise the embedding page would
  // read it as a parameter of its own.
  const data = encodeURIComponent(`/assessment/api/render/questionInstance?preview=true&qID=${id}`);
  // The address goes into an HTML attribute, hence &amp; between its parameters.
  const address = `/assessment/tools/geometry-tool/embed.html?w=500&amp;h=500&amp;url=${data}`;
  return `<iframe title="Figure to move" width="500" height="500" frameborder="0" src="${address}"></iframe>`;
}

function written(
  option: AuthoredOption,
  html: (text?: string) => string,
  answer: (text: string) => string,
): AuthoredOption {
  const { displayText = "", variations, feedback, feedbackWrong } = option;
  // A copy, since changing the option would overwrite the author's placeholders with one learner's
  // numbers.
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
  // Highlighted text is plain unless it has markup, the two typed kinds unless they have a
  // formula. Other types get HTML.
  if (type === "highlight-the-words") return !isMarkup(text);
  return (type === "short-answer" || type === "fill-in-the-blanks") && !hasFormula(text);
}
