import { expect, test } from "vitest";
import { firstAnswers } from "../kinds/answers";
import { newQuestion, type Question } from "../state";
import { needFor, withChangedVariable, withNewVariable, withoutVariable } from "./list";

const formula = (tex: string) =>
  `<span class="x-zembra-mathEditor" data-tex="${encodeURIComponent(tex)}">@$\\begin{align*}${tex}\\end{align*}@$</span>`;

test("a renamed variable takes its new name wherever it is meant, and nowhere else", () => {
  const of = (name: string, rules: string, count = rules): Question => {
    const rule = { ruleType: "rule", rules: count } as const;
    const question = {
      ...newQuestion,
      stem: `<p>You buy $${name}$ pens at $5 each, $${name}$ times. ${formula(`$${name}$^2`)}</p>`,
      answers: { ...firstAnswers["short-answer"], text: `$${name}$`, alternates: [`$${name}$.0`] },
      hints: [{ id: "hint_1", text: `Take $${name}$ and $x1$.` }],
    };
    return [
      { name, ruleType: "const", rules: "4" } as const,
      { name: "z", ...rule },
      { name: "w", ruleType: "random_list", rules: `random(["x",red x,max],[${name}])` } as const,
    ].reduce(withNewVariable, question);
  };
  const before = of("x", "x+3*max(x,2)");
  const [x] = before.variables;
  expect(withChangedVariable(before, { ...x!, name: "y" })).toEqual(of("y", "y+3*max(y,2)"));
});

test.each<[string, { solution: string; rules?: string }, string | null]>([
  ["a text", { solution: "<p>$a$</p>" }, null],
  ["a formula", { solution: `<p>${formula("$a$^2")}</p>` }, 'The formula "$a$^2" needs it.'],
  ["a formula that only looks so", { solution: `<p>${formula("$b$a$c$")}</p>` }, null],
  ["another one's rule", { solution: "", rules: "a+1" }, 'The variable "c" needs it.'],
])("whether a variable can go that stands in %s", (_, { solution, rules = "1" }, need) => {
  const question = [
    { name: "a", ruleType: "const", rules: "2" } as const,
    { name: "b", ruleType: "const", rules: "3" } as const,
    { name: "c", ruleType: "rule", rules } as const,
  ].reduce(withNewVariable, { ...newQuestion, solution });
  expect(needFor(question, question.variables[0]!)).toBe(need);
});

test("an option that was a variable and nothing else is empty without it", () => {
  const [first, second, ...others] = firstAnswers["multiple-choice"].options;
  const options = [{ ...first!, text: "<p>$x$</p>" }, { ...second!, text: "<p>$x$ pens</p>" }, ...others];
  const answers = { ...firstAnswers["multiple-choice"], options };
  const question = withNewVariable({ ...newQuestion, answers }, { name: "x", ruleType: "const", rules: "2" });
  const { answers: left } = withoutVariable(question, question.variables[0]!.id);
  expect("options" in left && left.options.map(({ text }) => text)).toEqual(["", "<p> pens</p>", "", ""]);
});
