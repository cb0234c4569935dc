/*
 * Shows three slides with arrows and dots. Row, arrows and dots get the same `Slides` object, made
 * anew at each drawing so that they agree on which slide is shown.
 */
import { type Slides, slideArrow, slideDots, slideRow } from "../../../src/components/slides";
import { html } from "../../../src/platform/markup";

export const title = "Slides";

let shown = 1;
const texts = ["Read the question.", "Draw what it tells.", "Check the units."];

export function sample(redraw: () => void) {
  const slides: Slides = {
    name: "slide",
    count: texts.length,
    shown,
    // Changes the variable, not this object, whose `shown` stays old until the redraw makes the
    // next one.
    goTo(slide) {
      shown = slide;
      redraw();
    },
  };
  return html`<div class="card">
    ${slideRow(
      slides,
      texts.map((text) => html`<h3>${text}</h3>`),
    )}
    <div class="slide-controls">${slideArrow(slides, "previous")} ${slideDots(slides)} ${slideArrow(slides, "next")}</div>
  </div>`;
}
