import { html } from "../../platform/markup";
import { pageClasses } from "../screen/view";
import type { PlayerState } from "../state";

export function gatePages(state: PlayerState) {
  return html`<div id="takeSpacedPracticeModal" class="hide"></div>
    <div id="submittingSpacedPractice" class=${pageClasses(state, "submittingSpacedPractice")} role="status">
      submitting review
    </div>
    <div id="spacedPracticeCompletionPage" class=${pageClasses(state, "spacedPracticeCompletionPage")}></div>`;
}
