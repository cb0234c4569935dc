/*
 * Shows a dialog that is opened by name, and a question whose answer comes back through a promise.
 * `open` and `answer` live outside `sample`, since each redraw calls it anew.
 */
import { confirmChoice } from "../../../src/components/confirm-choice";
import { arrangeDialogs, dialog } from "../../../src/components/dialog";
import { terms } from "../../../src/components/terms";
import { html } from "../../../src/platform/markup";

export const title = "Dialog, and a question with two answers";

let open: "sampleDialog" | null = null;
let answer = "";

export function sample(redraw: () => void) {
  // Returns a handler for the template instead of acting at once; with null the handler closes the
  // dialog. Dialogs are arranged after the drawing, when the document shows the new state.
  const show = (dialog: typeof open) => () => {
    open = dialog;
    redraw();
    arrangeDialogs(document);
  };
  // Waits for the choice without touching `open`. A true result stands for `yes`, here to stop,
  // and the status line changes only then.
  const ask = async () => {
    const isLeaving = await confirmChoice({ text: "Stop practicing?", yes: "Stop", no: "Keep going" });
    answer = isLeaving ? "The answer was yes." : "The answer was no.";
    redraw();
  };
  return html`<div class="card">
    <div class="buttons">
      <button type="button" class="button small" @click=${show("sampleDialog")}>Open a dialog</button>
      <button type="button" class="button small morvelle" @click=${ask}>Ask a question</button>
    </div>
    <p role="status">${answer}</p>
    ${dialog(
      "sampleDialog",
      open,
      html`<h2>Join in</h2>
        <p>Save your scores and see how far you have come.</p>
        <button type="button" class="button wide" data-way-back @click=${show(null)}>Done</button>
        ${terms()}`,
    )}
  </div>`;
}
