/*
 * Draws a row of score rings, each with its caption.
 */
import { scoreRing } from "../../../src/components/ring";
import { html } from "../../../src/platform/markup";

export const title = "Score ring";

/**
 * Besides ordinary scores, 120 shows the ring beyond a hundred, and 0 shows it with nothing
 * reached yet.
 */
const samples = [
  { percent: 92, caption: "Mastered" },
  { percent: 72, caption: "Nearly there" },
  { percent: 40, caption: "Keep going" },
  { percent: 120, caption: "Past the goal" },
  { percent: 0, caption: "Begun" },
];

export const sample = () =>
  html`<div class="card rings">
    ${samples.map(
      ({ percent, caption }) =>
        html`<figure>${scoreRing(percent)}<figcaption>${caption}</figcaption></figure>`,
    )}
  </div>`;
