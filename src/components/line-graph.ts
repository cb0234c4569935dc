import { html, nothing, svg } from "../platform/markup";
import "./line-graph.css";

interface Line {
  /** The height of each point, from 0 to 100; a null leaves a gap. */
  heights: (number | null)[];
  /** What stands beside the plot, from its top to its bottom, at even distances. */
  scale: (number | string)[];
  /** Drawn behind the line, in a square of 100 that is stretched to the plot. */
  more?: unknown;
  classes?: string;
  /** For screen readers, where the plot is more than a picture. */
  role?: string;
}

/** Where a point stands from the left, in percent. */
export const columnOf = (place: number, count: number): number => ((place + 0.5) / count) * 100;

/** A line through figures in their order; `points` stand over it in the plot, at `--x` and `--y`. */
export function lineGraph({ heights, scale, more, classes = "", role }: Line, points: unknown) {
  const column = (place: number) => columnOf(place, heights.length);
  return html`<div class="line-graph ${classes}" style="--steps: ${scale.length - 1}">
    <div class="scale" aria-hidden="true">${scale.map((mark) => html`<span>${mark}</span>`)}</div>
    <div class="plot" role=${role ?? nothing}>
      <svg viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden="true">
        ${unbroken(heights).map(
          (run) =>
            svg`<polyline points=${run.map(([place, height]) => `${column(place)},${100 - height}`).join(" ")} />`,
        )}
        ${more ?? nothing}
      </svg>
      ${points}
    </div>
  </div>`;
}

/** The line's pieces, between its gaps. */
function unbroken(heights: (number | null)[]): [place: number, height: number][][] {
  const runs: [number, number][][] = [[]];
  for (const [place, height] of heights.entries()) {
    if (height === null) runs.push([]);
    else runs.at(-1)!.push([place, height]);
  }
  return runs.filter((run) => run.length > 0);
}
