import { firstAnswers } from "../../src/authoring/question/kinds/answers";
import { publishQuestionBuilder } from "../../src/authoring/question/publish";
import { begin } from "../../src/authoring/question/saving/actions";
import { change, start, state, update } from "../../src/authoring/question/store";
import { variablesPanel } from "../../src/authoring/question/variables/panel";
import {
  answerPlaces,
  cutAnswer,
  removeAnswer,
  rewriteAnswer,
  richText,
  toolbar,
  unwrapAnswer,
} from "../../src/authoring/rich-text";
import { publishRichText } from "../../src/authoring/rich-text/publish";
import { draw, html } from "../../src/platform/markup";
import { publishRuntime } from "../../src/runtime/publish";
import { startRuntime } from "../../src/runtime/start";

// The editor of the authoring pages: what is written here shows below as it would be stored.
startRuntime();
publishRuntime();
publishRichText();

let canCut = false;

const cut = () => {
  const numbers = answerPlaces(state().question.stem).map(({ number }) => number);
  cutAnswer("sampleStem", Math.max(0, ...numbers) + 1);
};

start(({ question }) => {
  const { stem, solution, variables, answers } = question;
  const answer = answers.type === "short-answer" ? answers.text : "";
  draw(
    html`<h1>Writing with formulas</h1>
      <div class="writing">
        ${toolbar({ isAdmin: true })}
        ${variablesPanel(question)}
        ${richText({
          id: "sampleStem",
          label: "Question",
          size: "tall",
          html: stem,
          variables,
          placeholder: "Enter the question",
          onInput: (stem) => change({ stem }),
          onSelect(can) {
            canCut = can;
            update({});
          },
        })}
        <div class="buttons">
          <button type="button" class="button small" ?disabled=${!canCut} @click=${cut}>Make it an answer</button>
        </div>
        ${answerPlaces(stem).map(
          ({ number, html: words }) => html`<div class="card">
            ${richText({
              id: `sampleAnswer${number}`,
              label: `Answer ${number}`,
              size: "line",
              html: words,
              variables,
              onInput: (words) => rewriteAnswer("sampleStem", number, words),
            })}
            <div class="buttons">
              <button type="button" class="link-button" @click=${() => unwrapAnswer("sampleStem", number)}>
                Back into the text
              </button>
              <button type="button" class="link-button" @click=${() => removeAnswer("sampleStem", number)}>
                Remove
              </button>
            </div>
          </div>`,
        )}
        ${richText({
          id: "sampleSolution",
          label: "Solution",
          html: solution,
          variables,
          placeholder: "Enter the solution",
          onInput: (solution) => change({ solution }),
        })}
        ${richText({
          id: "sampleOption",
          label: "Option",
          size: "line",
          html: answer,
          variables,
          onInput: (text) => change({ answers: { ...firstAnswers["short-answer"], text } }),
        })}
        <h2>As it is stored</h2>
        <pre class="card" id="stored">${stem}\n${solution}\n${answer}</pre>
      </div>`,
    document.querySelector("main")!,
  );
});

publishQuestionBuilder();
begin({
  stem: "<p>You buy $x$ pens at $5 each.</p><p>The first letter is a capital.</p>",
  answers: { ...firstAnswers["short-answer"], text: "3/4" },
  variables: [{ id: "variable_0", name: "x", ruleType: "random_range", rules: "random(range(0,3,1),[])" }],
  variableCount: 1,
});
