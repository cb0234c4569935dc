import { html, nothing } from "../../../platform/markup";

/**
 * Beside what it takes away. Screen readers hear which one that is from `label`, or from what stands in the element with
 * the id `of`.
 */
export const removeButton = (label: string, title: string, remove: () => unknown, of?: string) =>
  html`<button
    type="button"
    class="icon-button"
    id=${of ? `remove-${of}` : nothing}
    aria-label=${label}
    aria-labelledby=${of ? `remove-${of} ${of}` : nothing}
    title=${title}
    @click=${remove}
  >
    <span class="icon icon-cross"></span>
  </button>`;
