/*
 * Holds the drawings for the ending dialogs as ready templates, built once when the module loads.
 * The prizes carry a label for screen readers, while the clock and the confetti are hidden from
 * them.
 */
import { html } from "../../platform/markup";

// The dialogs' pictures. They are drawn on a field of 100 by 100.

export const trophy = html`<svg class="prize" viewBox="0 0 100 100" role="img" aria-label="You got 10 right!">
  <path class="handle" d="M27 24H13c0 17 6 26 19 28M73 24h14c0 17-6 26-19 28" />
  <path class="gold" d="M26 14h48v22c0 19-10 31-24 31S26 55 26 36z" />
  <path class="shine" d="M34 21v15c0 9 3 16 7 20" />
  <path class="gold" d="M46 66h8v10h-8zM33 76h34a3 3 0 0 1 3 3v8H30v-8a3 3 0 0 1 3-3z" />
  <path class="mark" d="m41 38 7 7 12-14" />
</svg>`;

export const star = html`<svg class="prize" viewBox="0 0 100 100" role="img" aria-label="Great Job!">
  <path
    class="gold round"
    d="m50 12 11.500 23.500 26 3.700-18.800 18.300 4.500 25.800L50 71.100 26.800 83.300l4.500-25.800L12.500 39.200l26-3.700z"
  />
  <path class="shine" d="M45 33 41 41l-11 2" />
  <path class="mark" d="M42 49v3M58 49v3M42 60c4 5 12 5 16 0" />
</svg>`;

export const clock = html`<svg class="clock" viewBox="0 0 100 100" aria-hidden="true">
  <circle cx="50" cy="54" r="34" />
  <path d="M50 34v20l12 9M42 10h16M50 10v10M77 25l5 5" />
</svg>`;

/**
 * The flights are drawn at random while the module loads, so these 44 pieces keep the same paths
 * each time the confetti is shown.
 */
const PIECES = 44;

/**
 * A whole number with both ends included: for -200 and 200, a random 0.75 gives -200 + 300 = 100.
 */
const between = (least: number, most: number) => Math.round(least + Math.random() * (most - least));

/** A random way upwards and to one side. */
const flight = () =>
  `--across: ${between(-200, 200)}px; --up: ${between(-240, -20)}px; --turn: ${between(-720, 720)}deg`;

/** Paper that bursts once from behind the prize, and floats down. */
export const confetti = html`<div class="confetti" aria-hidden="true">
  ${Array.from({ length: PIECES }, () => html`<i style=${flight()}></i>`)}
</div>`;
