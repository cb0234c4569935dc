/*
 * Draws the three walkthrough pictures as SVG from shared parts. One function builds a figure from
 * colours, a haircut and two hand positions; the scenes place such figures with a transform and
 * add props, and a frame sets each scene on a round background. All of it is built once, when the
 * module loads, so the parts must be defined above the scenes that call them.
 */
import { html, svg } from "../../platform/markup";

/**
 * Coordinates are the figure's own: the head is a circle of radius 33 around 0 0, and y grows
 * downwards.
 */
interface Person {
  skin: string;
  hair: string;
  shirt: string;
  cut: keyof typeof cuts;
  /** Where the left and the right hand are, from the middle of the head. */
  hands: [left: string, right: string];
}

/** What lies behind the head, and what over it. */
const cuts = {
  short: ["", "M-33 2C-42-30-20-44 4-42s36 18 29 44C30-8 22-16 14-20-4-10-22-12-28-14c-4 4-5 9-5 16z"],
  long: [
    "M-36-8C-40 30-38 44-44 56H44C38 44 40 30 36-8-2-52-30-34-36-8z",
    "M-33 0C-36-28-16-40 2-40s36 14 32 40C26-4 16-14 8-24-2-12-20-6-33 0z",
  ],
  bun: [
    "M0-66a15 15 0 1 1 0 30 15 15 0 0 1 0-30z",
    "M-34 0C-38-28-18-42 0-42s38 14 34 42C26-16 12-24 0-24s-26 8-34 24z",
  ],
  curls: [
    "M-30-4a14 14 0 0 1-4-22 15 15 0 0 1 18-17 16 16 0 0 1 30-1 15 15 0 0 1 20 17 14 14 0 0 1-4 23z",
    "",
  ],
};

/**
 * Later shapes cover earlier ones, so the order matters: back hair, body, neck, head, front hair,
 * face, and the arms last, so that a raised hand lies over the rest. `place` is an SVG transform
 * that moves the middle of the head to its spot in the scene.
 */
const person = ({ skin, hair, shirt, cut, hands }: Person, place: string) => {
  const [behind, over] = cuts[cut];
  // `hand` must be two numbers with one space between, as the path takes it whole and the circle
  // takes it split: "58 40" gives cx 58 and cy 40.
  const arm = (
    from: string,
    hand: string,
  ) => svg`<path d="M${from}L${hand}" stroke=${shirt} stroke-width="20" />
    <circle cx=${hand.split(" ")[0]!} cy=${hand.split(" ")[1]!} r="11" fill=${skin} />`;
  return svg`<g transform=${place} stroke-linecap="round">
    <path d=${behind} fill=${hair} />
    <path d="M-50 200V84c0-24 20-36 50-36s50 12 50 36v116z" fill=${shirt} />
    <path d="M-12 24h24v24a12 10 0 0 1-24 0z" fill=${skin} />
    <circle r="33" fill=${skin} />
    <path d=${over} fill=${hair} />
    <circle cx="-11" cy="3" r="3.2" /><circle cx="11" cy="3" r="3.2" />
    <path d="M-9 14q9 9 18 0" fill="none" stroke="#16302f" stroke-width="3" />
    ${arm("-42 80", hands[0])} ${arm("42 80", hands[1])}
  </g>`;
};

/**
 * The hands are left out, since the scene sets them. `as const` keeps `cut` a literal; as a plain
 * string it wouldn't fit `Person`.
 */
const mia = { skin: "#f1c7a3", hair: "#7a3f1d", shirt: "#ff8a5c", cut: "long" } as const;
const sam = { skin: "#8d5a3b", hair: "#2b1c17", shirt: "#f4c430", cut: "curls" } as const;
const lin = { skin: "#f3d3b0", hair: "#1f2933", shirt: "#6dc8ed", cut: "short" } as const;
const teacher1 = { skin: "#e3ac84", hair: "#54606b", shirt: "#0a7570", cut: "bun" } as const;
const teacher2 = { skin: "#c98d62", hair: "#3a2a20", shirt: "#0a7570", cut: "short" } as const;

/**
 * The clip has the centre and radius of the background, so bodies end at the circle's edge. With
 * `view-box` its coordinates count from the viewBox and not from the bounds of the content. Shapes
 * without a fill of their own, such as the eyes, inherit the one set on the svg.
 */
const picture = (
  content: unknown,
) => html`<svg viewBox="0 0 320 320" role="img" aria-label="Zembra " fill="#16302f">
  <circle cx="160" cy="165" r="150" fill="#e0f2f0" />
  <g clip-path="circle(150px at 160px 165px) view-box">${content}</g>
</svg>`;

/**
 * The mark starts at its left end and goes on in relative steps: for x 39 and y 122, the first of
 * the ten, it runs from 33 122 down to 37 127 and up to 45 118.
 */
const tick = (x: number, y: number) => svg`<circle cx=${x} cy=${y} r="13" fill="#b8d543" />
  <path d="m${x - 6} ${y} 4 5 8-9" fill="none" stroke="#fff" stroke-width="3.5" stroke-linecap="round" stroke-linejoin="round" />`;

/** Ten right answers, and joy about them. */
const student1AndTeacher2 = svg`
  ${Array.from({ length: 10 }, (_, place) => {
    const angle = Math.PI * (0.92 - (place * 0.84) / 9);
    return tick(Math.round(160 + 125 * Math.cos(angle)), Math.round(150 - 112 * Math.sin(angle)));
  })}
  ${person({ ...teacher2, hands: ["-66 104", "58 40"] }, "translate(206 158)")}
  ${person({ ...mia, hands: ["-60 28", "60 28"] }, "translate(108 186)")}`;

/** Steps that rise as far as one climbs. */
const student2AndTeacher1 = svg`
  <path d="M240 172V96m-22 22 22-24 22 24" fill="none" stroke="#ff6633" stroke-width="10" stroke-linecap="round" stroke-linejoin="round" />
  ${person({ ...sam, hands: ["-60 44", "66 40"] }, "translate(160 104)")}
  <g fill="#9fcbc8"><rect x="122" y="222" width="76" height="98" rx="6" /><rect x="196" y="184" width="124" height="136" rx="6" /></g>
  ${person({ ...teacher1, hands: ["-46 112", "56 62"] }, "translate(84 172) scale(.9)")}`;

/** A thought that lights up over a sheet with a drawing. */
const student3 = svg`
  <g transform="translate(232 76)"><circle r="40" fill="#fff7cc" /><path d="M-10 22c0-10-13-14-13-29a23 23 0 0 1 46 0c0 15-13 19-13 29z" fill="gold" /><path d="M-9 29H9" stroke="#6b5200" stroke-width="6" stroke-linecap="round" /></g>
  ${person({ ...lin, hands: ["-52 116", "44 108"] }, "translate(140 146)")}
  <rect x="62" y="252" width="180" height="80" rx="10" fill="#fff" />
  <path d="M84 286c14-24 24 8 38-8s18-10 26-4" fill="none" stroke="#ff6633" stroke-width="5" stroke-linecap="round" />
  <path d="m152 270 42-44 12 11-42 44-16 5z" fill="#0a7570" />`;

export const pictures = {
  "student1-and-teacher2": picture(student1AndTeacher2),
  "student2-and-teacher1": picture(student2AndTeacher1),
  student3: picture(student3),
};
