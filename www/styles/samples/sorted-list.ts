/*
 * Shows 200 questions that can be put in another order, folded away in a `details` element. A move
 * replaces `steps` with the result of `withMoved` and redraws; one row is held.
 */
import { sortedList, withMoved } from "../../../src/components/sorted-list";
import { html } from "../../../src/platform/markup";

export const title = "Sorted list";

/**
 * The text is also the id of a step, so no two may be equal.
 */
let steps = Array.from({ length: 200 }, (_, place) => `Question ${place + 1}`);

export function sample(redraw: () => void) {
  return html`<details class="card">
    <summary>${steps.length} questions in order</summary>
    ${sortedList({
      id: "sample-questions",
      name: "Questions",
      items: steps,
      idOf: (step) => step,
      textOf: (step) => step,
      row: (step) => (step === "Question 3" ? `${step} stays while it is open` : step),
      isHeld: (step) => step === "Question 3",
      move(from, to) {
        steps = withMoved(steps, from, to);
        redraw();
      },
    })}
  </details>`;
}
