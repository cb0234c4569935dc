/*
 * Shows the waiting, failed and empty views together. Nothing is requested: the failure is made by
 * hand, and repeating only changes its text and redraws.
 */
import { nothingThere, outcome } from "../../../src/components/outcome";
import { html } from "../../../src/platform/markup";
import { RequestFailure } from "../../../src/runtime/requests/fetch-reply";

export const title = "Waiting, failed, nothing there";

let failure = "";

export function sample(redraw: () => void) {
  const repeat = () => {
    failure = "Still no connection. Please try again.";
    redraw();
  };
  // Made anew at each drawing. The first text stands as long as `failure` is empty, and after one
  // repeat the second text stays.
  const lost = new RequestFailure(failure || "There is no connection. Please try again.", "lost");
  // `show` draws nothing, as no loaded result is passed to `outcome` here.
  const view = { show: () => "", repeat };
  return html`<div class="stack">
    <div class="pair">
      ${outcome("waiting", { ...view, shape: "rows" })} ${outcome("waiting", view)}
      <div class="card">${outcome({ failure: lost }, view)}</div>
      <div class="card">
        ${nothingThere({
          icon: "assignment",
          title: "All done",
          text: "What your teacher assigns shows up here.",
          wayOn: html`<button type="button" class="button small">Find a concept</button>`,
        })}
      </div>
    </div>
    ${outcome("waiting", { ...view, shape: "cards" })}
  </div>`;
}
