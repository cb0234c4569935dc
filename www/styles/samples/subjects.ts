/*
 * Shows a list of topics and the concepts of the opened one. Opening a topic stores its name and
 * redraws, so opening one closes the other.
 */
import { html } from "../../../src/platform/markup";
import type { ConceptRow } from "../../../src/subjects/concept-rows/state";
import { conceptRows } from "../../../src/subjects/concept-rows/view";
import { topicRow } from "../../../src/subjects/topic-rows/view";

export const title = "Topics and their concepts";

/**
 * The key is both the name shown and the way to the rows. `Lines` has `rows` in place of an
 * address and so holds two concepts of its own. `best` may be missing, or lie above 100.
 */
const topics: Record<string, ConceptRow[]> = {
  "Equations and Inequalities": [
    { name: "One-Step Equations", address: "#samples", best: 110 },
    { name: "Two-Step Equations", address: "#samples", best: 70 },
    { name: "Linear Inequalities", address: "#samples" },
  ],
  "Lines and Functions": [
    { name: "Quadratic Functions", address: "#samples" },
    {
      name: "Lines",
      rows: [
        { name: "Slope of a Line", address: "#samples", best: 40 },
        { name: "Slope-Intercept Form", address: "#samples" },
      ],
    },
  ],
};

/**
 * Has to be a key of `topics`, as the rows are looked up by it without a check.
 */
let opened = "Lines and Functions";

export function sample(redraw: () => void) {
  // Takes the name at drawing and returns the handler, so that each row opens its own topic.
  const open = (name: string) => () => {
    opened = name;
    redraw();
  };
  return html`<div class="pair">
    <div class="rows">
      ${Object.keys(topics).map((name) => topicRow({ name, isOpen: name === opened, open: open(name) }))}
    </div>
    <ul class="rows">
      ${conceptRows(topics[opened]!)}
    </ul>
  </div>`;
}
