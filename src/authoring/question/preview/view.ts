import { html } from "../../../platform/markup";
import { pages } from "../../../runtime/address/pages";
import { DEVICES } from "../../devices";
import type { Preview, Question } from "../state";
import { closePreview } from "./actions";
import "./preview.css";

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

/** The page of the geometry tool that shows one object. */
function objectAddress(questionId: string): string {
  const data = `${API_SERVER_URL}/assessment/api/render/questionInstance?preview=true&qID=${questionId}`;
  return `/assessment/tools/geometry-tool/embed.html?url=${encodeURIComponent(data)}&w=500&h=500`;
}
