import { svg } from "../../platform/markup";

const icon = (drawing: unknown) =>
  svg`<svg viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true">${drawing}</svg>`;

export const restartIcon = icon(svg`<path d="M4.5 12a7.5 7.5 0 1 0 2.4-5.5M4.5 4v4h4"/>`);

/** Squared paper with a sum on it. */
export const widgetIcon = icon(
  svg`<rect x="3" y="3" width="18" height="18" rx="4"/><path d="M12 6.5v5M9.5 9h5M7.5 16h9"/>`,
);

/** A phone that stands upright again. */
export const turnIcon = icon(
  svg`<rect x="8" y="3" width="9" height="18" rx="2"/><path d="M11.5 18.2h2M4.5 14.5C3 11 3.3 7.5 5.5 4.8M5.8 8V4.500H2.300"/>`,
);
