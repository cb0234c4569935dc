/*
 * Draws a card for each sample question and runs it there as a practice question. `ask` gives the
 * card's containers to `question.init`, and the context it gets back links rendering, choosing,
 * reading the input and feedback. The key is encoded in the page itself, and grading gets the same
 * encoded data that the instance carries. The cards have to be drawn before `ask` runs, since it
 * looks up its elements in them.
 */
import { practiceLib } from "../../src/assessment/grading/practice-lib";
import type { EvalData, QuestionInstance } from "../../src/assessment/records";
import { draw, html } from "../../src/platform/markup";
import { bridge } from "../../src/questions/bridge";
import { question } from "../../src/questions/registry";
import type { Reveal } from "../../src/questions/renderer";
import { encryptData } from "../../src/runtime/encoding";
import { publishRuntime } from "../../src/runtime/publish";
import { startRuntime } from "../../src/runtime/start";
import { type Sample, samples } from "./sample-questions";

// Every kind of question, as a learner meets it. `?showCorrectAnswer=true` offers the correct answers as well.
startRuntime();
publishRuntime();

draw(
  html`<h1>Questions of every kind</h1>
    <div class="kinds">
      ${samples.map(
        ({ questionTypeName }) => html`<section class="card" id=${questionTypeName}>
          <h2>${questionTypeName}</h2>
          <div data-stem data-qtype=${questionTypeName}></div>
          <ul data-response></ul>
          <div class="buttons">
            <button type="button" class="button small check">Check It</button>
            <button type="button" class="button small morvelle show-answer">Show correct answer</button>
            <button type="button" class="button small dusty-grey again">Try Again</button>
          </div>
        </section>`,
      )}
    </div>`,
  document.querySelector("main")!,
);

// The id of a card is the name of its kind, so a second sample of the same kind would end up in
// the first one's card. The calls are not awaited, so no card waits for another.
for (const sample of samples) ask(sample, document.getElementById(sample.questionTypeName)!);

async function ask(sample: Sample, container: HTMLElement): Promise<void> {
  const part = <Part extends HTMLElement>(selector: string) => container.querySelector<Part>(selector)!;
  const [check, showAnswer, again] = [part(".check"), part(".show-answer"), part(".again")];
  const context = question.init({
    stemContainer: part("[data-stem]"),
    responseContainer: part("[data-response]"),
  });
  const evalData = encryptData(JSON.stringify(evalDataOf(sample)));
  const instance: QuestionInstance = { _id: "sample", questionID: "sample", ...sample, evalData };
  const start = () => bridge.render.question({ ...instance, questionContainer: container }, context);
  await start();

  const renderer = question.get(sample.questionTypeName)!;
  // Set by grading and used up by showing the answer. While it is null the button for the correct
  // answer stays hidden.
  let reveal: Reveal | null = null;
  const showButtons = (isOpen: boolean) => {
    // Kinds answered by a choice never show this button, as the click on a row grades them.
    check.classList.toggle("hide", !isOpen || renderer.answeredBy !== "button");
    again.classList.toggle("hide", isOpen);
    showAnswer.classList.toggle("hide", !reveal);
  };
  const grade = () => {
    const userInput = bridge.render.getUserInput({ baseQuestion: context });
    const result = practiceLib.evaluatePractice({ userInput, evalData });
    if (result) reveal = renderer.render.feedback(result, true, context);
    showButtons(false);
  };
  showButtons(true);

  container.addEventListener("click", (event) => {
    // A click beside the rows finds null and is passed over. In kinds answered by the button,
    // `choose` still runs but grading waits for the button.
    const row = (event.target as Element).closest(".response-row");
    if (row && renderer.choose(row, context) && renderer.answeredBy === "choice") grade();
  });
  check.addEventListener("click", grade);
  showAnswer.addEventListener("click", () => {
    reveal?.();
    reveal = null;
    showButtons(false);
  });
  again.addEventListener("click", async () => {
    reveal = null;
    // The question is drawn anew before the buttons return. The listeners are not added again,
    // since they sit on the card and its buttons, which `ask` sets up once.
    await start();
    showButtons(true);
  });
}

function evalDataOf({ questionTypeName, key }: Sample): EvalData {
  return { questionTypeName, answer: key.answer, instance: key };
}
