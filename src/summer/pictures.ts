import { lin, mia, person, sam } from "../components/people";
import { html, svg } from "../platform/markup";

/** Drawn in a box of 100 × 96. */
export const starShape = svg`<path d="M50 9 62 34a4 4 0 0 0 3 2l27 4-20 19a4 4 0 0 0-1 4l5 27-24-13a4 4 0 0 0-4 0L24 90l5-27a4 4 0 0 0-1-4L8 40l27-4a4 4 0 0 0 3-2z" />`;

const rays = Array.from({ length: 12 }, (_, place) => place * 30).map(
  (angle) => svg`<path d="M160 20V2" transform="rotate(${angle} 160 78)" />`,
);

/** Three friends in the sun. */
export const friends = html`<svg class="friends" viewBox="0 0 320 190" fill="#16302f" aria-hidden="true">
  <g stroke="gold" stroke-width="9" stroke-linecap="round">${rays}</g>
  <circle cx="160" cy="78" r="46" fill="gold" />
  ${person({ ...lin, hands: ["-50 116", "56 8"] }, "translate(66 112) scale(.8)")}
  ${person({ ...sam, hands: ["-56 8", "50 116"] }, "translate(254 112) scale(.8)")}
  ${person({ ...mia, hands: ["-64 -14", "64 -14"] }, "translate(160 100) scale(.9)")}
</svg>`;
