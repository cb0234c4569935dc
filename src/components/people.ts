// The people in our pictures: learners meet the same ones everywhere.
import { svg } from "../platform/markup";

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

/** Somebody to be drawn into a picture. The place moves the middle of the head. */
export const person = ({ skin, hair, shirt, cut, hands }: Person, place: string) => {
  const [behind, over] = cuts[cut];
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

export const mia = { skin: "#f1c7a3", hair: "#7a3f1d", shirt: "#ff8a5c", cut: "long" } as const;
export const sam = { skin: "#8d5a3b", hair: "#2b1c17", shirt: "#f4c430", cut: "curls" } as const;
export const lin = { skin: "#f3d3b0", hair: "#1f2933", shirt: "#6dc8ed", cut: "short" } as const;
export const teacher1 = { skin: "#e3ac84", hair: "#54606b", shirt: "#0a7570", cut: "bun" } as const;
export const teacher2 = { skin: "#c98d62", hair: "#3a2a20", shirt: "#0a7570", cut: "short" } as const;
