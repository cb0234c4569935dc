import {
  answerPlaces,
  cutAnswer,
  removeAnswer,
  rewriteAnswer,
  richText,
  toolbar,
  unwrapAnswer,
  variableChip,
} from "../../src/authoring/rich-text";
import { publishRichText } from "../../src/authoring/rich-text/publish";
import { draw, html } from "../../src/platform/markup";
import { store } from "../../src/platform/store";
import { publishRuntime } from "../../src/runtime/publish";
import { startRuntime } from "../../src/runtime/start";

// The editor of the authoring pages: what is written here shows below as it would be stored.
startRuntime();
publishRuntime();
publishRichText();

const variables = [{ name: "x" }, { name: "price" }];
const { state, update, start } = store({
  stem: "<p>You buy $x$ pens at $5 each.</p><p>The first letter is a capital.</p>",
  solution: "",
  answer: "3/4",
  canCut: false,
});

const cut = () => {
  const numbers = answerPlaces(state().stem).map(({ number }) => number);
  cutAnswer("sampleStem", Math.max(0, ...numbers) + 1);
};

start(({ stem, solution, answer, canCut }) =>
  draw(
    html`<h1>Writing with formulas</h1>
      <div class="writing">
        ${toolbar({ isAdmin: true })}
        <div class="buttons" role="group" aria-label="Variables">${variables.map(variableChip)}</div>
        ${richText({
          id: "sampleStem",
          label: "Question",
          size: "tall",
          html: stem,
          variables,
          placeholder: "Enter the question",
          onInput: (stem) => update({ stem }),
          onSelect: (canCut) => update({ canCut }),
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
          onInput: (solution) => update({ solution }),
        })}
        ${richText({
          id: "sampleOption",
          label: "Option",
          size: "line",
          html: answer,
          variables,
          onInput: (answer) => update({ answer }),
        })}
        <h2>As it is stored</h2>
        <pre class="card" id="stored">${stem}\n${solution}\n${answer}</pre>
      </div>`,
    document.querySelector("main")!,
  ),
);
