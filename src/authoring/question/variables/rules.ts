import type { QuestionVariable } from "../../../assessment/authored";

/** A variable as the dialog asks for it. What was typed for one kind stays when another is chosen. */
export interface VariableDraft {
  name: string;
  ruleType: QuestionVariable["ruleType"];
  constant: string;
  /** The values, with "," between them. */
  list: string;
  from: string;
  to: string;
  interval: string;
  rule: string;
  /** Values that it must not take; not for constants. */
  notEqual: string;
}

export const emptyDraft: VariableDraft = {
  name: "",
  ruleType: "const",
  constant: "",
  list: "",
  from: "",
  to: "",
  interval: "",
  rule: "",
  notEqual: "",
};

/** The variable in the words that the service works out. */
export function variableOf(draft: VariableDraft): QuestionVariable {
  const { name, ruleType, constant, list, from, to, interval, rule, notEqual } = draft;
  const rules = {
    const: constant,
    random_list: `random([${list}],[${notEqual}])`,
    random_range: `random(range(${from},${to},${interval}),[${notEqual}])`,
    rule: notEqual.trim() ? `random([${rule}],[${notEqual}])` : rule,
  };
  return { name: name.trim(), ruleType, rules: rules[ruleType] };
}

/** The variable as its author once typed it. */
export function draftOf({ name, ruleType, rules }: QuestionVariable): VariableDraft {
  const draft = { ...emptyDraft, name, ruleType };
  switch (ruleType) {
    case "const":
      return { ...draft, constant: rules };
    case "random_list": {
      const [, list = "", notEqual = ""] = /\[(.*?)\],\[(.*?)\]/s.exec(rules) ?? [];
      return { ...draft, list, notEqual };
    }
    case "random_range": {
      const [from = "", to = "", interval = ""] = rules.match(/-?\d+(\.\d+)?/g) ?? [];
      const [, notEqual = ""] = /,\[(.*?)\]/s.exec(rules) ?? [];
      return { ...draft, from, to, interval, notEqual };
    }
    default: {
      // Anything else that begins with "random" is a rule that the author wrote.
      const [, rule = rules, notEqual = ""] =
        /^random\(\[((?:(?!\],\[).)*)\],\[([^\]]*)\]\)$/s.exec(rules) ?? [];
      return { ...draft, rule, notEqual };
    }
  }
}
