/*
 * Holds the pad's tool icons as SVG templates, built once when the module loads. Every icon goes
 * through one frame that sets the 24-unit box and the stroke, and the three pens share one
 * squiggle at different widths.
 */
import { svg } from "../platform/markup";

/**
 * The stroke takes the text colour around it, so CSS can recolour an icon. A path may override the
 * frame's stroke width, as the squiggles do.
 */
const icon = (name: string, drawing: unknown) => svg`<svg
  class="icon-${name}"
  viewBox="0 0 24 24"
  fill="none"
  stroke="currentColor"
  stroke-width="2"
  stroke-linecap="round"
  stroke-linejoin="round"
  aria-hidden="true"
>${drawing}</svg>`;

/** A squiggle as the pen draws it. */
const line = (name: string, width: number) =>
  icon(name, svg`<path d="M4 15c3-8 6-8 8-3s5 5 8-3" stroke-width=${width} />`);

export const icons = {
  thin: line("scratchpad_thin", 1.6),
  med: line("scratchpad_medium", 3.4),
  thick: line("scratchpad_thick", 6),
  /** A can, and below it the drop of paint. */
  paint: icon(
    "paintcan",
    svg`<path d="m11 4 7.5 7.5-6.3 6.3a2 2 0 0 1-2.8 0l-4.7-4.7a2 2 0 0 1 0-2.8zM11 4 9 2M4.2 12h13.6" />
      <path class="drop" stroke-width="1" d="M20 13.5c2 2.6 3 4.2 3 5.5a3 3 0 0 1-6 0c0-1.3 1-2.9 3-5.5z" />`,
  ),
  eraser: icon(
    "eraser",
    svg`<path d="m8 19-4.3-4.3a2 2 0 0 1 0-2.8l8.2-8.2a2 2 0 0 1 2.8 0l5.6 5.6a2 2 0 0 1 0 2.8L13 19zM8 19h12M7.8 7.8l8.4 8.4" />`,
  ),
  remove: icon(
    "remove",
    svg`<path d="M4 6.5h16M9 6V3.5h6V6M6 6.5l1 13a1.5 1.5 0 0 0 1.5 1.4h7a1.5 1.5 0 0 0 1.5-1.4l1-13M10 10.5v6.5M14 10.5v6.5" />`,
  ),
  close: icon("close", svg`<path d="m6 6 12 12M18 6 6 18" />`),
};
