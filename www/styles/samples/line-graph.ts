/*
 * Draws a line graph of five places, the third without a value, and numbers them from 1 to 5.
 */
import { columnOf, lineGraph } from "../../../src/components/line-graph";
import { html } from "../../../src/platform/markup";

export const title = "Line graph";

/**
 * The 5 passed to `columnOf` is the length of this list and has to change with it.
 */
const heights = [20, 60, null, 80, 40];

export const sample = () =>
  html`<div class="card">
    ${lineGraph(
      { heights, scale: [10, 5, 0] },
      heights.map(
        (_, place) => html`<span class="number" style="--x: ${columnOf(place, 5)}%">${place + 1}</span>`,
      ),
    )}
  </div>`;
