import { replaceInText, replaceVariables } from "../../../assessment/authored/variables";
import { decodeEscapes } from "../../../platform/address";
import { inert } from "../../../platform/markup";
import { ANSWER_PLACES, answerPlaces, hasContent } from "../../rich-text";
import type { Question, Variable } from "../state";
import { withTexts } from "./texts";

/** With this many variables, the page doesn't offer another one. */
export const MOST_VARIABLES = 25;

export const NAME_TAKEN = "Variable with this name already exists";

const namesOf = ({ variables }: Pick<Question, "variables">): string[] => variables.map(({ name }) => name);

export const isTaken = ({ variables }: Question, { id, name }: { id?: string; name: string }): boolean =>
  variables.some((other) => other.name === name && other.id !== id);

export function withNewVariable(question: Question, variable: Omit<Variable, "id">): Question {
  const { variables, variableCount } = question;
  return {
    ...question,
    variables: [...variables, { ...variable, id: `variable_${variableCount}` }],
    variableCount: variableCount + 1,
  };
}

/** A new name is taken over wherever the old one meant this variable: in texts, formulas, and the others' rules. */
export function withChangedVariable(question: Question, changed: Variable): Question {
  const before = question.variables.find(({ id }) => id === changed.id);
  if (!before) return question;
  const variables = question.variables.map((variable) => (variable === before ? changed : variable));
  if (before.name === changed.name) return { ...question, variables };

  const names = namesOf(question);
  const rename = (name: string) => (name === before.name ? changed.name : name);
  const renamed = withTexts({ ...question, variables }, (text) =>
    replaceVariables(text, names, (name) => `$${rename(name)}$`),
  );
  return {
    ...renamed,
    variables: renamed.variables.map((variable) => ({
      ...variable,
      rules: renamedInRule(variable.rules, before.name, changed.name),
    })),
  };
}

/** A name between quotes, or beside another word as in "red cat", is a word and no variable. */
function renamedInRule(rules: string, before: string, after: string): string {
  const name = new RegExp(`${before}(?!\\w|\\s+\\w|\\s*\\()`, "g");
  const isBesideWord = (text: string) => /[\w.]$|\w\s+$/.test(text);
  const renamed = (text: string) =>
    text.replace(name, (_, at: number) => (isBesideWord(text.slice(0, at)) ? before : after));
  return rules
    .split(/("[^"]*"|'[^']*')/)
    .map((part, index) => (index % 2 ? part : renamed(part)))
    .join("");
}

/** What would be wrong without the variable, in words: a formula, or the rule of another one. */
export function needFor(question: Question, { id, name }: Variable): string | null {
  const user = question.variables.find(
    (other) => other.id !== id && renamedInRule(other.rules, name, "") !== other.rules,
  );
  if (user) return `The variable "${user.name}" needs it.`;
  const names = namesOf(question);
  let formula: string | null = null;
  withTexts(question, (text) => {
    for (const { dataset } of inert(text).querySelectorAll<HTMLElement>("[data-tex]")) {
      const tex = decodeEscapes(dataset.tex!);
      replaceInText(tex, names, (found) => {
        if (found === name) formula ??= tex;
        return "";
      });
    }
    return text;
  });
  return formula && `The formula "${formula}" needs it.`;
}

/**
 * Takes the variable out of every text, and with it a hint or an answer that said nothing else. In a formula it stays
 * for its author to mend: without it, the rest would mean something else.
 */
export function withoutVariable(question: Question, id: string): Question {
  const gone = question.variables.find((variable) => variable.id === id);
  if (!gone) return question;
  const names = namesOf(question);
  const keep = (name: string) => `$${name}$`;
  const drop = (name: string) => (name === gone.name ? "" : keep(name));
  const rest = withTexts(question, (text) => {
    const left = replaceVariables(text, names, drop, keep);
    // Its empty paragraph would be an option for learners.
    return hasContent(left) ? left : "";
  });
  return {
    ...rest,
    stem: withoutEmptyAnswers(rest.stem),
    hints: rest.hints.filter(({ text }) => hasContent(text)),
    variables: question.variables.filter((variable) => variable !== gone),
  };
}

function withoutEmptyAnswers(stem: string): string {
  if (answerPlaces(stem).every(({ html }) => hasContent(html))) return stem;
  const text = inert(stem);
  for (const place of text.querySelectorAll(ANSWER_PLACES)) if (!hasContent(place.innerHTML)) place.remove();
  return text.innerHTML;
}
