import { html, nothing } from "../platform/markup";
import { scoreBand } from "../runtime/score-band";
import "./ring.css";

interface RingLook {
  /** What stands in the middle, where that isn't the percentage itself. */
  label?: unknown;
  /** Another colour than that of such a score. */
  color?: string;
  id?: string;
  classes?: string;
}

/** A ring that is filled as far as the percentage says, in the colour of such a score. */
export function scoreRing(percent: number, { label, color, id, classes = "" }: RingLook = {}) {
  // A learner who went on past the goal has more than 100 %; the ring can't be more than full.
  const arc = Math.min(100, Math.max(0, percent || 0));
  const band = scoreBand(arc);
  return html`<div id=${id ?? nothing} class="ring hold ${band.name} ${arc > 50 ? "gt50" : ""} ${classes}">
    <svg viewBox="0 0 100 100" aria-hidden="true">
      <circle cx="50" cy="50" r="45" stroke-width="8" />
      <circle
        class="bar ${arc > 0 ? "" : "hide"} ${arc > 50 ? "fill" : ""}"
        cx="50"
        cy="50"
        r="45"
        stroke=${color ?? band.color}
        stroke-width="8"
        pathLength="100"
        stroke-dasharray="${arc} 200"
        transform="rotate(-90 50 50)"
      />
    </svg>
    <span class="large-text">${label ?? `${Math.round(percent || 0)}%`}</span>
  </div>`;
}
