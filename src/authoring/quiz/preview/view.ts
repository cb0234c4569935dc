import { html, nothing } from "../../../platform/markup";
import { pages } from "../../../runtime/address/pages";
import type { BuilderState } from "../state";
import { chooseDevice, closePreview, toggleDevices } from "./actions";
import { DEVICES, type Device } from "./state";
import "./preview.css";

/** The player itself, as learners get it. Each opening begins the quiz anew. */
export const quizPreview = ({ quiz, preview: { device, isMenuOpen } }: BuilderState) =>
  html`<section id="takeTestModal" class="quiz-preview ${device}" aria-label="Preview">
    <header>
      ${
        // Elsewhere, the host's own control leads back.
        window === window.parent
          ? html`<button type="button" class="icon-button" aria-label="Back to the quiz" @click=${closePreview}>
              <span class="icon icon-back"></span>
            </button>`
          : nothing
      }
      <h1>Preview</h1>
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
        <ul id="testOptionDropDown" class=${isMenuOpen ? "open" : ""} ?hidden=${!isMenuOpen}>
          ${(Object.keys(DEVICES) as Device[]).map((name) => deviceLine(name, device))}
        </ul>
      </div>
    </header>
    <div class="screen">
      <iframe id="testContainer" title="The quiz as learners see it" src="${addressOf(quiz.testId)}"></iframe>
    </div>
  </section>`;

const deviceLine = (name: Device, chosen: Device) =>
  html`<li>
    <button type="button" aria-pressed="${name === chosen}" @click=${() => chooseDevice(name)}>${DEVICES[name]}</button>
  </li>`;

/** Absolute: the first save gives the page another address. */
const addressOf = (testId: string) => `${pages.practice()}?test/view/quiz/${testId}&preview=true`;
