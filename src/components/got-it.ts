import { html, nothing } from "../platform/markup";

/** The button that leads on from a hint or the solution; once pressed, it shows a check mark. */
export const gotIt = (name: string, isActive: boolean, act: () => void) =>
  html`<button type="button" class="button ${name} ${isActive ? "active" : ""}" @click=${act}>
    ${isActive ? html`<span class="icon icon-check"></span>` : nothing} Got It
  </button>`;
