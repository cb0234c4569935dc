import { hideUnless, html, nothing } from "../../platform/markup";
import type { PlayerState } from "../state";
import { openImprove } from "./actions";
import "./control.css";

/** Opens the panel; on a phone below the question, else beside the other help. */
export function improveControl({ run, question, controls }: PlayerState) {
  if (run.testType === "previewQuestion") return nothing;
  return html`<button
    type="button"
    id=${controls.mobileView ? "report-error-link" : "improve-quest"}
    class="link-button improve-question ${hideUnless(question.mode)}"
    data-action="report-page"
    @click=${openImprove}
  >
    Improve this question
  </button>`;
}
