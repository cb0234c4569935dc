/*
 * Shows chips that can be removed. The list lives outside `sample`, so that the next drawing finds
 * it shortened.
 */
import { chips } from "../../../src/components/chips";
import { html } from "../../../src/platform/markup";

export const title = "Chips";

/**
 * Removing compares texts, so two equal ones would go together.
 */
let concepts = ["Cells", "Photosynthesis and cellular respiration", "Osmosis"];

export function sample(redraw: () => void) {
  return html`<div class="card">
    ${chips({
      name: "Concepts",
      items: concepts,
      textOf: (concept) => concept,
      remove(concept) {
        concepts = concepts.filter((other) => other !== concept);
        redraw();
      },
    })}
  </div>`;
}
