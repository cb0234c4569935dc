import { html, nothing } from "../platform/markup";

/** The way on from a hint or the solution; with a check mark once it was pressed. */
export const gotIt = (name: string, isActive: boolean, act: () => void) =>
  html`<button type="button" class="button ${name} ${isActive ? "active" : ""}" @click=${act}>
    ${isActive ? html`<span class="icon icon-check"></span>` : nothing} Got It
  </button>`;
