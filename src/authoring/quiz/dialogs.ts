/*
 * Builds the dialogs of the quiz builder from its state, where one entry says which is open and
 * may carry a message. Each is handed the id of the open one along with its own content. Closing
 * means clearing that entry, except for the count warning, whose buttons go to the actions of the
 * sets.
 */
import { dialog } from "../../components/dialog";
import { authored, html } from "../../platform/markup";
import { frameHost } from "../../runtime/frame/host";
import { picker } from "./picker";
import { openPreview } from "./preview/actions";
import { cancelCount, confirmCount } from "./sets/actions";
import type { BuilderState } from "./state";
import { update } from "./store";

const close = () => update({ dialog: null });

/** What the page says and asks. */
export function dialogs(state: BuilderState) {
  const { dialog: open } = state;
  const id = open?.id ?? null;
  // Gives a message just to the dialog that is open, and "" to the others, which are built as
  // well. Not every entry has a message, hence the check with "in".
  const textOf = (name: typeof id) => (open && open.id === name && "message" in open ? open.message : "");
  return [
    dialog("conceptSelectorModal", id, picker.view()),
    dialog("messageModal", id, html`<p>${authored(textOf("messageModal"))}</p>${cross(close)}`),
    dialog(
      "loadingModal",
      id,
      html`<p role="status">${textOf("loadingModal")} <span class="loader"></span></p>`,
    ),
    dialog("createUpdateSuccessModal", id, stored(textOf("createUpdateSuccessModal"), state)),
    dialog("countWarningModal", id, countWarning(state)),
  ];
}

/**
 * The caller passes what closing means: in the count warning, the cross has to cancel the change
 * just as the Cancel button does.
 */
const cross = (act: () => void) =>
  html`<button type="button" class="close-reveal-modal close-modal" data-way-back aria-label="Close" @click=${act}>+</button>`;

const stored = (message: string, { backLabel }: BuilderState) =>
  html`<div class="icon-container"><span class="icon icon-check"></span></div>
    <h2 class="message-title">${authored(message)}</h2>
    <div class="buttons">
      <button type="button" class="button" @click=${openPreview}>Preview</button>
      <button type="button" class="button dusty-grey" @click=${goBack}>${backLabel}</button>
    </div>
    ${cross(close)}`;

function goBack(): void {
  // Comes first, so that the dialog is closed even if the host offers no way back or its function
  // throws.
  close();
  try {
    frameHost().backHandle?.();
  } catch {
    // A fault in the host's own function mustn't stop this page.
  }
}

function countWarning({ sets, count }: BuilderState) {
  // This is also built while no count is being changed; then no set matches and the title stays
  // undefined.
  const title = sets.find(({ encodedID }) => encodedID === count?.encodedID)?.title;
  return html`<h2 class="message-title">
      You're about to change the number of questions in <br /><bdi>${title}</bdi>
    </h2>
    <p>It will reset any earlier changes in this question set.</p>
    <div class="buttons">
      <button type="button" class="button dusty-grey" @click=${cancelCount}>Cancel</button>
      <button type="button" class="button" id="continueCount" @click=${confirmCount}>Continue</button>
    </div>
    ${cross(cancelCount)}`;
}
