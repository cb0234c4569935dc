import { html } from "../../platform/markup";
import type { PlayerState } from "../state";

export function progress({ progress }: PlayerState) {
  return html`<section id="progressContainer" aria-label="Progress">
    <div class="progress-track"><div id="progressBlock" style="width: ${progress.percent}%"></div></div>
    <span id="completed">${progress.completed}</span>
  </section>`;
}
