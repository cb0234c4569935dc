import { html, nothing } from "../../platform/markup";
import { hideUnless } from "../screen/view";
import type { PlayerState } from "../state";
import { openImprove } from "./actions";
import "./control.css";

/** The second tap of a quick two was meant for the control that stood here before. */
const openOnce = ({ detail }: MouseEvent) => detail < 2 && openImprove();

/** Opens the panel; on a phone below the question, else beside the other help. */
export function improveControl({ run, question, controls }: PlayerState) {
  if (run.testType === "previewQuestion") return nothing;
  return html`<button
    type="button"
    id=${controls.mobileView ? "report-error-link" : "improve-quest"}
    class="link-button improve-question ${hideUnless(question.mode)}"
    data-action="report-page"
    @click=${openOnce}
  >
    Improve this question
  </button>`;
}
