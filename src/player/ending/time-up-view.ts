/*
 * Draws the dialog for a run whose time is up; a preview gets no word of submitted answers, and
 * its button says "Close".
 */
import { dialog } from "../../components/dialog";
import { html, nothing } from "../../platform/markup";
import type { PlayerState } from "../state";
import { viewResultHandler } from "../ways-out";
import { clock } from "./pictures";

export function timeUpDialog({ dialogs, run }: PlayerState) {
  // The arrow around viewResultHandler keeps the click event from reaching it as an argument.
  return dialog(
    "timeUpModal",
    dialogs.open,
    html`${clock}
      <p class="time-up">00 : 00</p>
      <h2 class="message-title">Time's up</h2>
      ${run.isPreview ? nothing : html`<p class="message-body">Your answers has been submitted.</p>`}
      <button type="button" class="button wide viewResult" data-way-back @click=${() => viewResultHandler()}>
        ${run.isPreview ? "Close" : "See Results"}
      </button>`,
    { classes: "ending-dialog" },
  );
}
