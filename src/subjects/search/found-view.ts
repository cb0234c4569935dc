import type { BestScores } from "../../content/concepts";
import { html } from "../../platform/markup";
import { bestScore } from "../concept-rows/state";
import { conceptRows } from "../concept-rows/view";
import { type FoundConcept, scoreNameOf } from "./hits";

interface FoundSettings {
  scores: BestScores;
  /** The address of the concept's practice. */
  address(concept: FoundConcept): string;
  /** Runs before a practice opens. */
  leave?(event: Event): void;
}

export function foundList(concepts: FoundConcept[], { scores, address, leave }: FoundSettings) {
  const rows = concepts.map((concept) => ({
    name: concept.name,
    address: address(concept),
    best: bestScore(scores[scoreNameOf(concept)]),
    isRepeated: concept.isRepeated,
  }));
  return html`<ul class="rows" @click=${leave}>${conceptRows(rows)}</ul>`;
}
