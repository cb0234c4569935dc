import { html, svg } from "../platform/markup";
import { lin, mia, person, sam, teacher1, teacher2 } from "./people";

const picture = (
  content: unknown,
) => html`<svg viewBox="0 0 320 320" role="img" aria-label="Zembra " fill="#16302f">
  <circle cx="160" cy="165" r="150" fill="#e0f2f0" />
  <g clip-path="circle(150px at 160px 165px) view-box">${content}</g>
</svg>`;

const tick = (x: number, y: number) => svg`<circle cx=${x} cy=${y} r="13" fill="#b8d543" />
  <path d="m${x - 6} ${y} 4 5 8-9" fill="none" stroke="#fff" stroke-width="3.5" stroke-linecap="round" stroke-linejoin="round" />`;

/** Ten right answers, and joy about them. */
const tenRight = svg`
  ${Array.from({ length: 10 }, (_, place) => {
    const angle = Math.PI * (0.92 - (place * 0.84) / 9);
    return tick(Math.round(160 + 125 * Math.cos(angle)), Math.round(150 - 112 * Math.sin(angle)));
  })}
  ${person({ ...teacher2, hands: ["-66 104", "58 40"] }, "translate(206 158)")}
  ${person({ ...mia, hands: ["-60 28", "60 28"] }, "translate(108 186)")}`;

/** Steps that rise as far as one climbs. */
const steps = svg`
  <path d="M240 172V96m-22 22 22-24 22 24" fill="none" stroke="#ff6633" stroke-width="10" stroke-linecap="round" stroke-linejoin="round" />
  ${person({ ...sam, hands: ["-60 44", "66 40"] }, "translate(160 104)")}
  <g fill="#9fcbc8"><rect x="122" y="222" width="76" height="98" rx="6" /><rect x="196" y="184" width="124" height="136" rx="6" /></g>
  ${person({ ...teacher1, hands: ["-46 112", "56 62"] }, "translate(84 172) scale(.9)")}`;

/** A thought that lights up over a sheet with a drawing. */
const idea = svg`
  <g transform="translate(232 76)"><circle r="40" fill="#fff7cc" /><path d="M-10 22c0-10-13-14-13-29a23 23 0 0 1 46 0c0 15-13 19-13 29z" fill="gold" /><path d="M-9 29H9" stroke="#6b5200" stroke-width="6" stroke-linecap="round" /></g>
  ${person({ ...lin, hands: ["-52 116", "44 108"] }, "translate(140 146)")}
  <rect x="62" y="252" width="180" height="80" rx="10" fill="#fff" />
  <path d="M84 286c14-24 24 8 38-8s18-10 26-4" fill="none" stroke="#ff6633" stroke-width="5" stroke-linecap="round" />
  <path d="m152 270 42-44 12 11-42 44-16 5z" fill="#0a7570" />`;

/** They explain how practice works, and greet learners where they begin or find nothing. */
export const pictures = {
  tenRight: picture(tenRight),
  steps: picture(steps),
  idea: picture(idea),
};
