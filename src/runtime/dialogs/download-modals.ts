/*
 * Draws and opens two dialogs: the choice of an answer key for a worksheet, and the report of a
 * success. Each call takes the element from pageModal, which makes it once per id, and draws into
 * it again, so a later call replaces the texts and handlers of an earlier one.
 */
import { authored, draw, html } from "../../platform/markup";
import { closeModal, openModal } from "../../platform/windows/modal";
import { pageModal } from "./page-modal";
import "./page-modals.css";

/**
 * The order matters: the first entry is the one drawn as checked. Each value also forms the id of
 * its text, such as download-odd, which names the radio button for assistive technology.
 */
const CHOICES = [
  { value: "none", label: "No, thank you", action: "download_worksheet_no_answers" },
  { value: "odd", label: "Only for odd numbered questions", action: "download_worksheet_odd_answers" },
  { value: "full", label: "Yes, for all questions", action: "download_worksheet_all_answers" },
];

/** Instead of a label, which would click the field a second time, so that analytics would record two choices. */
function choose(event: Event): void {
  // currentTarget is the row that has the handler; the click's target may be the text, which
  // contains no input.
  (event.currentTarget as Element).querySelector("input")!.checked = true;
}

/** Asks for the answer key; the caller reads the checked `download-choice` and closes the dialog. */
export function showDownloadModal(options: { callBack: () => void }): void {
  const modal = pageModal("downloadModalityModal", "small");
  // The form's own submission is stopped, since Enter on a radio button could otherwise load the
  // page anew.
  draw(
    html`<button type="button" class="close-reveal-modal" aria-label="Close">+</button>
      <h3>Do you want to get an answer key?</h3>
      <form class="download-option-form" @submit=${(event: Event) => event.preventDefault()}>
        ${CHOICES.map(
          ({ value, label, action }, index) => html`<div
            class="ovtrack"
            data-ov-eventname="VDQ_ACTION"
            data-ov-action_type="link"
            data-ov-action_name=${action}
            data-ov-screen_name="practice_coversheet"
            @click=${choose}
          >
            <input
              type="radio"
              name="download-choice"
              value=${value}
              ?checked=${index === 0}
              aria-labelledby="download-${value}"
            />
            <span id="download-${value}">${label}</span>
          </div>`,
        )}
      </form>
      <button type="button" class="button download-btn" @click=${() => options.callBack()}>Download</button>`,
    modal,
  );
  // The option closes this dialog on a click beside it even after
  // closeModalsOnBackgroundClick(false).
  openModal(modal, { closeOnBackgroundClick: true });
}

/** Two lines of HTML and a button that closes them. */
export function showSuccessModal(messages: { msg1: string; msg2: string }): void {
  const modal = pageModal("successModalityModal", "medium");
  // A plain string would show its tags as text, so both messages pass through authored, which
  // keeps harmless markup.
  draw(
    html`<button type="button" class="close-reveal-modal" aria-label="Close">+</button>
      <h3>${authored(messages.msg1)}</h3>
      <p class="success-download-msg">${authored(messages.msg2)}</p>
      <button type="button" class="button ok-btn" @click=${() => closeModal(modal)}>OK! Got it</button>`,
    modal,
  );
  openModal(modal);
}
