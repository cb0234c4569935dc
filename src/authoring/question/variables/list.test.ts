import { expect, test } from "vitest";
import { firstAnswers } from "../kinds/answers";
import { newQuestion, type Question } from "../state";
import { withChangedVariable, withNewVariable } from "./list";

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
