/*
 * Draws the bar with complaints, errors, progress and the submit button, and the message that
 * follows publishing. Both are drawn from the builder's state alone, and their buttons change that
 * state or call the actions for saving, previewing and leaving. The two places share one device
 * menu, and the field that says which of them is open.
 */
import { authored, html, nothing } from "../../../platform/markup";
import { catchFocus } from "../../../platform/windows/catch-focus";
import { deviceMenu } from "../../devices";
import { cancel, isMadeForLesson } from "../lesson/editor";
import { canPreview, chooseDevice, openPreview } from "../preview/actions";
import { savedLabel, saveFailure } from "../saving/label";
import { leadTo, submit } from "../saving/submit";
import type { BuilderState, DeviceList } from "../state";
import { update } from "../store";
import { finish, writeAnother } from "../ways-out/actions";

/** What is wrong, and what to do next: always in sight. */
export function bar(state: BuilderState) {
  const { complaints, error, isPublishing, leaving, question, place } = state;
  // Publishing goes before leaving. Otherwise the value of leaving is itself the text that is
  // shown, except for "copied", which shows nothing.
  const busyWith = isPublishing ? "saving question" : leaving !== "copied" && leaving;
  // Only the first complaint is shown, as a button that leads to its place. The error gets its
  // turn when there are no complaints.
  const [first] = complaints;
  return html`<footer class="bar">
    ${place.isInLesson ? savedLabel(state) : html`<div class="unsaved" role="status">${saveFailure(state)}</div>`}
    <div id="questionErrorMessage" role="alert">
      ${first ? html`<button type="button" class="link-button" @click=${() => leadTo(first)}>${first.message}</button>` : html`<span>${authored(error)}</span>`}
      ${
        first || error
          ? html`<button
              type="button"
              class="icon-button"
              aria-label="Close"
              @click=${closeMessage}
            >
              <span class="icon icon-cross"></span>
            </button>`
          : nothing
      }
    </div>
    <p id="loader" role="status">${busyWith ? html`${busyWith} <span class="loader"></span>` : nothing}</p>
    ${place.isInLesson ? cancelButton : preview(state)}
    <button
      type="button"
      id="addQuestion"
      class="button small"
      title="Submit question"
      aria-disabled="${isPublishing}"
      @click=${submit}
    >
      ${isMadeForLesson(state) ? "Save" : question.draft ? "Submit" : "Update"}
    </button>
  </footer>`;
}

/**
 * Clears both, since an error would come to light as soon as the complaints before it were gone.
 * The Close button disappears together with the message, so the focus is handed to the submit
 * button.
 */
function closeMessage(): void {
  update({ complaints: [], error: "" });
  catchFocus(document.getElementById("addQuestion"));
}

/**
 * Made once for all drawings, as nothing in it depends on the state.
 */
const cancelButton = html`<button type="button" class="button small dusty-grey" title="Cancel" @click=${cancel}>Cancel</button>`;

function preview(state: BuilderState) {
  const { devices } = state;
  // The button is marked with aria-disabled and not with disabled, because a disabled button gets
  // no clicks and could not say why there is no preview.
  const isReady = canPreview(state);
  return html`<div class="devices">
      <button
        type="button"
        id="previewQuestion"
        class="button small morvelle ${isReady ? "" : "disabled"}"
        title=${isReady ? "Preview" : "Save the question to see preview"}
        aria-disabled="${!isReady}"
        aria-expanded="${devices === "bar"}"
        @click=${() => (isReady ? chooseDevice("bar") : sayWhyNot(state))}
      >
        Preview
      </button>
      ${deviceList("bar", devices)}
    </div>`;
}

/** Says why the button does nothing. Its title wouldn't explain that, since a draft is saved as well. */
function sayWhyNot({ question, saving, complaints }: BuilderState): void {
  // The bar already shows the first complaint, and would hide an error behind it.
  if (complaints.length > 0) return;
  // A draft that has an id is stored but not published, so the message says "Submit". A new
  // question has an empty id, and the message says "Save". A failure to save takes the place of
  // either.
  const isDraft = question.draft && question.questionId;
  update({
    error: saving.failure || `${isDraft ? "Submit" : "Save"} the question first to see its preview.`,
  });
}

/**
 * The ids are "barDevices" and "messageDevices". As devices holds a single place, opening one menu
 * closes the other.
 */
const deviceList = (place: DeviceList, open: DeviceList) =>
  deviceMenu({ id: `${place}Devices`, isOpen: open === place, choose: openPreview });

/** The message after publishing a question. */
export const thanks = ({ message, devices }: BuilderState) =>
  html`<button type="button" class="icon-button close" aria-label="Close" data-way-back @click=${() => update({ message: null })}>
      <span class="icon icon-cross"></span>
    </button>
    <div class="icon-container"><span class="icon icon-check"></span></div>
    <h2 class="message-title">${message}</h2>
    <div class="buttons">
      <button type="button" class="button small morvelle" @click=${writeAnother}>Add Another Question</button>
      <div class="devices">
        <button type="button" class="button small" aria-expanded="${devices === "message"}" @click=${() => chooseDevice("message")}>
          Preview Question
        </button>
        ${deviceList("message", devices)}
      </div>
      <button type="button" class="button small dusty-grey" @click=${finish}>
        Done
      </button>
    </div>`;
