/*
 * Draws the foot of the question builder and the message that follows publishing. Both are plain
 * functions of the builder's state: clicks call actions or update the store, and the next drawing
 * shows the result. They share the device list for the preview, which each opens under a name of
 * its own.
 */
import { html, nothing } from "../../platform/markup";
import { deviceMenu } from "../devices";
import { canPreview, chooseDevice, openPreview } from "./preview/actions";
import { leadTo, submit } from "./publishing";
import type { BuilderState, DeviceList } from "./state";
import { update } from "./store";

/** What is wrong, and what to do next: always in sight. */
export function bar(state: BuilderState) {
  const { complaints, error, isPublishing, question, devices } = state;
  // One complaint is shown at a time, as a button that leads to its cause, and it hides the error
  // text. The close button clears both, as otherwise a hidden error would appear in place of the
  // dismissed complaint.
  const [first] = complaints;
  // The preview button is marked with aria-disabled instead of being disabled, so it can still be
  // focused and explain itself by its title. It therefore still receives clicks, and its handler
  // has to check isReady itself.
  const isReady = canPreview(state);
  return html`<footer class="bar">
    <div id="questionErrorMessage" role="alert">
      ${first ? html`<button type="button" class="link-button" @click=${() => leadTo(first)}>${first.message}</button>` : error}
      ${
        first || error
          ? html`<button
              type="button"
              class="icon-button"
              aria-label="Close"
              @click=${() => update({ complaints: [], error: "" })}
            >
              <span class="icon icon-cross"></span>
            </button>`
          : nothing
      }
    </div>
    <p id="loader" role="status">${isPublishing ? html`saving question <span class="loader"></span>` : nothing}</p>
    <div class="devices">
      <button
        type="button"
        id="previewQuestion"
        class="button small morvelle ${isReady ? "" : "disabled"}"
        title=${isReady ? "Preview" : "Save the question to see preview"}
        aria-disabled="${!isReady}"
        aria-expanded="${devices === "bar"}"
        @click=${() => isReady && chooseDevice("bar")}
      >
        Preview
      </button>
      ${deviceList("bar", devices)}
    </div>
    <button
      type="button"
      id="addQuestion"
      class="button small"
      title="Submit question"
      aria-disabled="${isPublishing}"
      @click=${submit}
    >
      ${question.draft ? "Submit" : "Update"}
    </button>
  </footer>`;
}

/**
 * The state holds a single open place, so the lists "barDevices" and "messageDevices" can't be
 * open together.
 */
const deviceList = (place: DeviceList, open: DeviceList) =>
  deviceMenu({ id: `${place}Devices`, isOpen: open === place, choose: openPreview });

/** Said once the question is published. */
export const thanks = ({ message, devices }: BuilderState) =>
  html`<div class="icon-container"><span class="icon icon-check"></span></div>
    <h2 class="message-title">${message}</h2>
    <div class="buttons">
      <div class="devices">
        <button type="button" class="button small" aria-expanded="${devices === "message"}" @click=${() => chooseDevice("message")}>
          Preview Question
        </button>
        ${deviceList("message", devices)}
      </div>
      <button type="button" class="button small dusty-grey" data-way-back @click=${() => update({ message: null })}>
        Done
      </button>
    </div>`;
