import { html } from "../platform/markup";
import { hideUnless } from "./screen/view";

/** A ring that is filled as far as the percentage says, with the number in its middle. */
export function ring(id: string, percent: number, label: string, classes = "") {
  return html`<div class="percent-ring ${classes}">
    <div id=${id} class="ring hold ${percent > 50 ? "gt50" : ""}">
      <svg viewBox="0 0 100 100" aria-hidden="true">
        <circle cx="50" cy="50" r="45" stroke-width="8" />
        <circle
          class="bar ${hideUnless(percent > 0)} ${percent > 50 ? "fill" : ""}"
          cx="50"
          cy="50"
          r="45"
          stroke-width="8"
          pathLength="100"
          stroke-dasharray="${percent} 200"
          transform="rotate(-90 50 50)"
        />
      </svg>
      <span class="large-text">${percent}%</span>
    </div>
    <span class="soft">${label}</span>
  </div>`;
}
