import { html } from "../../platform/markup";
import { hideUnless } from "../screen/view";
import type { PlayerState } from "../state";

export function guidedNavigation({ run }: PlayerState) {
  return html`<nav id="guidedPracticeNav" class=${hideUnless(run.isGuidedPractice)} aria-label="Questions"></nav>
    <div id="pagination"></div>`;
}
