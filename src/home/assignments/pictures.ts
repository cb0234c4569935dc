import { html } from "../../platform/markup";

// Shown in place of an empty list.

export const owl = html`<svg viewBox="0 0 100 100" role="img" aria-label="No assignment">
  <path d="M22 16c7 6 15 8 28 8s21-2 28-8c3 12 4 22 4 32 0 24-13 38-32 38S18 72 18 48c0-10 1-20 4-32z" />
  <path d="M39 68q3 3 6 0M47 68q3 3 6 0M55 68q3 3 6 0M43 75q3 3 6 0M51 75q3 3 6 0" />
  <circle class="paper" cx="37" cy="45" r="12" />
  <circle class="paper" cx="63" cy="45" r="12" />
  <path d="M31 46q6 5 12 0M57 46q6 5 12 0" />
  <path class="solid" d="m46 55 4 7 4-7z" />
  <path d="M12 92h76M42 86v6M58 86v6" />
</svg>`;

export const fantastic = html`<svg viewBox="0 0 100 100" role="img" aria-label="Fantastic">
  <path d="M54 6v8M30 14l4 7M79 16l-5 6M8 34l7 3M92 40l-7 2" />
  <path
    d="M39 50c8-5 12-13 13-21 1-6 12-5 12 5 0 6-2 10-3 13h18c9 0 9 11 2 12 6 2 4 11-2 11 4 3 2 10-4 10 2 4 0 8-6 8H52c-6 0-9-2-13-4z"
  />
  <path d="M79 59h-9M77 70h-8M73 80h-7" />
  <rect class="solid" x="20" y="46" width="16" height="42" rx="5" />
</svg>`;
