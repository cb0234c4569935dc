import { replaceVariables } from "../../../assessment/variables";
import type { Question, Variable } from "../state";
import { withTexts } from "../texts";

/** The page offers no more than these. */
export const MOST_VARIABLES = 25;

export const NAME_TAKEN = "Variable with this name already exists";

export const namesOf = ({ variables }: Pick<Question, "variables">): string[] =>
  variables.map(({ name }) => name);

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
  const name = new RegExp(`(?<![\\w.]|\\w\\s+)${before}(?!\\w|\\s+\\w|\\s*\\()`, "g");
  return rules
    .split(/("[^"]*"|'[^']*')/)
    .map((part, index) => (index % 2 ? part : part.replace(name, () => after)))
    .join("");
}
