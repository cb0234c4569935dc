import { html } from "../../../platform/markup";

/** Beside what it takes away; `label` tells screen readers which one that is. */
export const removeButton = (label: string, title: string, remove: () => unknown) =>
  html`<button type="button" class="icon-button" aria-label=${label} title=${title} @click=${remove}>
    <span class="icon icon-cross"></span>
  </button>`;
