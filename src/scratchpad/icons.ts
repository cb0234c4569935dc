import { svg } from "../platform/markup";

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
    svg`<path d="m11 4 7.500 7.500-6.300 6.300a2 2 0 0 1-2.800 0l-4.700-4.700a2 2 0 0 1 0-2.800zM11 4 9 2M4.200 12h13.600" />
      <path class="drop" d="M20.500 15.500c1.200 1.700 1.700 2.600 1.700 3.500a1.700 1.700 0 0 1-3.400 0c0-.9.500-1.800 1.700-3.500z" />`,
  ),
  eraser: icon(
    "eraser",
    svg`<path d="m8 19-4.300-4.300a2 2 0 0 1 0-2.800l8.200-8.200a2 2 0 0 1 2.800 0l5.600 5.600a2 2 0 0 1 0 2.800L13 19zM8 19h12M7.800 7.800l8.400 8.400" />`,
  ),
  remove: icon(
    "remove",
    svg`<path d="M4 6.500h16M9 6V3.500h6V6M6 6.500l1 13a1.500 1.500 0 0 0 1.500 1.400h7a1.500 1.500 0 0 0 1.500-1.400l1-13M10 10.500v6.500M14 10.500v6.500" />`,
  ),
  close: icon("close", svg`<path d="m6 6 12 12M18 6 6 18" />`),
};
