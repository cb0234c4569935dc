import { html } from "../../../platform/markup";
import { pages } from "../../../runtime/address/pages";
import { DEVICES } from "../../devices";
import type { Preview } from "../state";
import { closePreview } from "./actions";
import "./preview.css";

export const questionPreview = ({ device, height }: Preview, questionId: string) =>
  html`<section id="previewModal" class="question-preview" aria-label="Question Preview">
    <header>
      <h1>Question Preview - ${DEVICES[device]}</h1>
      <button type="button" id="closePreviewModal" class="icon-button" aria-label="Close" @click=${closePreview}>
        <span class="icon icon-cross"></span>
      </button>
    </header>
    <div class="device-screen ${device}">
      <iframe
        id="previewContainer"
        title="The question as learners see it"
        src="${pages.practice()}?test/view/question/${questionId}?type=previewQuestion"
        style=${height ? `height: ${height}px` : ""}
      ></iframe>
    </div>
  </section>`;
