import { mia, person, teacher1 } from "../../components/people";
import { html, svg } from "../../platform/markup";

// People drawn into the middle of the score's ring.

const inRing = (content: unknown) =>
  html`<svg class="person" viewBox="0 0 200 200" fill="#16302f" aria-hidden="true">${content}</svg>`;

const sparks = [
  [34, 66, "#ff6633"],
  [62, 34, "gold"],
  [100, 22, "#b8d543"],
  [138, 34, "#6dc8ed"],
  [166, 66, "#ff6633"],
].map(([x, y, color]) => svg`<circle class="spark" cx=${x!} cy=${y!} r="5" fill=${color!} />`);

/** Both arms in the air. */
export const glad = inRing(svg`${sparks}
  <g class="rises">${person({ ...mia, hands: ["-62 -12", "62 -12"] }, "translate(100 98) scale(.95)")}</g>`);

/** Waves the learner on. */
export const encouraging = inRing(
  svg`<g class="rises">${person({ ...teacher1, hands: ["-46 116", "62 4"] }, "translate(96 100) scale(.95)")}</g>`,
);
