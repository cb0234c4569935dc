import { html, live, ref } from "../../../platform/markup";
import type { BuilderState } from "../state";
import { focusCount, leaveCount, openCount, setCount } from "./actions";
import { maxOf, type ShownSet } from "./state";

/** How many questions of a set the quiz takes: a number to tap, and then to change. */
export function countOf(set: ShownSet, { count }: BuilderState) {
  const isOpen = count?.encodedID === set.encodedID;
  return html`<span class="editable-number">
    ${isOpen ? openedCount(set) : closedCount(set)}
    <span class="available">/ ${set.total}</span>
  </span>`;
}

const closedCount = (set: ShownSet) =>
  set.total === 1
    ? html`<span class="value">${set.count}</span>`
    : html`<button
        type="button"
        class="value"
        aria-label="${set.count} of ${set.total} questions about ${set.title}. Change"
        @click=${() => openCount(set)}
      >
        ${set.count}
      </button>`;

function openedCount(set: ShownSet) {
  const step = (by: number) => () => setCount(set, set.count + by);
  const onKey = (event: KeyboardEvent) => {
    if (event.key !== "Enter") return;
    event.preventDefault();
    leaveCount();
    focusCount(set.encodedID);
  };
  const read = ({ target }: Event) => {
    const input = target as HTMLInputElement;
    const isEmpty = input.value === "";
    setCount(set, input.valueAsNumber);
    // An emptied field gets a 1 at once. Selecting it lets the next digit replace it.
    if (isEmpty) input.select();
  };
  return html`<span class="opened">
    <button type="button" class="icon-button" aria-label="Fewer" @click=${step(-1)}>−</button>
    <input
      type="number"
      inputmode="numeric"
      aria-label="Questions about ${set.title}"
      min="1"
      max=${maxOf(set.total) || ""}
      .value=${live(`${set.count}`)}
      @input=${read}
      @keydown=${onKey}
      ${ref(selectOnce)}
    />
    <button type="button" class="icon-button" aria-label="More" @click=${step(1)}>+</button>
  </span>`;
}

/** Selects the number when the field opens, so that typing replaces it. */
const selectOnce = (input?: Element) => {
  if (!(input instanceof HTMLInputElement) || input.dataset.selected) return;
  input.dataset.selected = "true";
  // Waits until the field is in the page.
  queueMicrotask(() => input.select());
};
