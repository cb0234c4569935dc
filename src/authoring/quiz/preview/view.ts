import { html, nothing } from "../../../platform/markup";
import { pages } from "../../../runtime/address/pages";
import { DEVICES, deviceMenu } from "../../devices";
import type { BuilderState } from "../state";
import { chooseDevice, closePreview, toggleDevices } from "./actions";
import "./preview.css";

/** The player itself, as learners get it. Each opening begins the quiz anew. */
export const quizPreview = ({ quiz, preview: { device, isMenuOpen } }: BuilderState) =>
  html`<section id="takeTestModal" class="quiz-preview" aria-label="Preview">
    <header>
      ${
        // Within a host, the host's own control leads back.
        window === window.parent
          ? html`<button type="button" class="icon-button" aria-label="Back to the quiz" @click=${closePreview}>
              <span class="icon icon-back"></span>
            </button>`
          : nothing
      }
      <h1 tabindex="-1">Preview</h1>
      <div class="devices">
        <button
          type="button"
          class="button small dusty-grey"
          aria-expanded="${isMenuOpen}"
          aria-controls="testOptionDropDown"
          @click=${toggleDevices}
        >
          <span id="previewType">${DEVICES[device]}</span> <span class="icon icon-next"></span>
        </button>
        ${deviceMenu({ id: "testOptionDropDown", isOpen: isMenuOpen, chosen: device, choose: chooseDevice })}
      </div>
    </header>
    <div class="device-screen ${device}">
      <iframe id="testContainer" title="The quiz as learners see it" src="${addressOf(quiz.testId)}"></iframe>
    </div>
  </section>`;

/** An absolute address, since the first save changes the page's own. */
const addressOf = (testId: string) => `${pages.practice()}?test/view/quiz/${testId}&preview=true`;
