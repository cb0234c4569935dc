/*
 * Shows the graph of attempts with five made-up tries, and reports the offset of an opened one in
 * an alert.
 */
import { attemptsGraph } from "../../../src/components/attempts-graph";
import { lastTries } from "../../../src/components/tries";
import { html } from "../../../src/platform/markup";

export const title = "Graph of attempts";

const scores = [7, 8, 5, 9, 3];
/**
 * The newest comes first: place 0 becomes attempt 8, and place 4 becomes attempt 4, made four days
 * earlier.
 */
const tries = lastTries(
  scores.map((score, place) => ({
    attemptNum: 8 - place,
    score,
    questionsCount: 10,
    duration: 200 + 40 * place,
    created: `2026-03-${20 - place}T15:05:00`,
  })),
  5,
);

export const sample = () =>
  html`<div class="card">${attemptsGraph({ tries, best: 90, open: (offset) => alert(`Attempt ${offset}`) })}</div>`;
