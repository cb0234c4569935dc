import { html, nothing, svg } from "../platform/markup";
import { scoreBand } from "../runtime/score-band";
import { columnOf, lineGraph } from "./line-graph";
import type { Try } from "./tries";
import "./attempts-graph.css";

interface GraphLook {
  tries: Try[];
  /** Percent of the best attempt ever. */
  best?: number | null;
  /** Opens the report of an attempt, by its place from the latest; without it, there is nothing more to see. */
  open?(offset: number): void;
  /** Hears that somebody looks closer at a point. */
  pointed?(): void;
}

/** The score of each attempt, in their order. For screen readers it is a table. */
export function attemptsGraph({ tries, best, open, pointed }: GraphLook) {
  const graph = {
    heights: tries.map(({ percent }) => percent),
    scale: [100, 50, 0],
    more: best ? svg`<line class="best" x1="0" x2="100" y1=${100 - best} y2=${100 - best} />` : nothing,
    role: "rowgroup",
  };
  return html`<div class="attempts-graph graph-container" role="table" aria-label="Your last tries">
    <div role="row" class="unseen">
      ${["Try", "Score", "Right answers", "Time", "Date", "Report"].map((name) => html`<span role="columnheader">${name}</span>`)}
    </div>
    ${lineGraph(
      graph,
      tries.map((attempt, place) =>
        point(attempt, columnOf(place, tries.length), open && (() => open(attempt.offset)), pointed),
      ),
    )}
    ${best ? html`<p class="best-score">Best score: ${best}%</p>` : nothing}
  </div>`;
}

function point(
  { number, percent, right, questions, duration, date }: Try,
  x: number,
  open?: () => void,
  pointed?: () => void,
) {
  // A finger's tap focuses no button in some browsers, and what is focused stays open.
  const hold = ({ currentTarget }: Event) => (currentTarget as HTMLElement).focus();
  return html`<div
    role="row"
    class="try ${percent > 50 ? "high" : ""}"
    style="--x: ${x}%; --y: ${percent}%; --color: ${scoreBand(percent).color}"
  >
    <span role="rowheader">
      <button type="button" class="try-container" aria-label="Try ${number}" @click=${hold} @pointerenter=${pointed}></button>
    </span>
    <span class="number" aria-hidden="true">#${number}</span>
    <div class="trial-tooltip">
      <b aria-hidden="true">TRY #${number}</b>
      <b role="cell" class="percent">${percent}%</b>
      <span role="cell">${right}/${questions}</span>
      <span role="cell">${duration || nothing}</span>
      <span role="cell" class="soft">${date}</span>
      <span role="cell">
        ${open ? html`<button type="button" class="link-button" @click=${open}>view details</button>` : nothing}
      </span>
    </div>
  </div>`;
}
