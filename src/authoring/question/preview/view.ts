/*
 * Shows the question in a frame as learners get it, at the size of the chosen device, or as on a
 * desktop when none was chosen.
 */
import { html } from "../../../platform/markup";
import { pages } from "../../../runtime/address/pages";
import { DEVICES } from "../../devices";
import { objectAddress } from "../geometry/addresses";
import type { Preview, Question } from "../state";
import { closePreview } from "./actions";
import "./preview.css";

/**
 * The height is null until the player asks for one, and the frame then has no height of its own
 * here. A geometry question is loaded from its object's address and ignores the height altogether;
 * its class is there for the style sheet.
 */
export function questionPreview({ device, height }: Preview, { questionId, answers }: Question) {
  const isGeometry = answers.type === "geometry-interactive";
  return html`<section id="previewModal" class="question-preview" aria-label="Question Preview">
    <header>
      <h1>Question Preview${device && ` - ${DEVICES[device]}`}</h1>
      <button type="button" id="closePreviewModal" class="icon-button" aria-label="Close" @click=${closePreview}>
        <span class="icon icon-cross"></span>
      </button>
    </header>
    <div class="device-screen ${device ?? "desktop"}">
      <iframe
        id="previewContainer"
        title="The question as learners see it"
        class=${isGeometry ? "geometry" : ""}
        src=${isGeometry ? objectAddress(questionId) : `${pages.practice()}?test/view/question/${questionId}?type=previewQuestion`}
        style=${height && !isGeometry ? `height: ${height}px` : ""}
      ></iframe>
    </div>
  </section>`;
}
