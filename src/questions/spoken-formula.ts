/**
 * Browsers leave formulas out of the names that they make for controls: without this, every option of a question may
 * be called "A", "B" or "C" alone.
 */
export function nameFormulas(part: Element): void {
  for (const place of part.querySelectorAll("[role=button] [data-tex-drawn]")) {
    if (place.querySelector(".unseen")) continue;
    for (const drawing of place.children) drawing.setAttribute("aria-hidden", "true");
    const words = document.createElement("span");
    words.className = "unseen";
    words.textContent = spokenFormula(place.getAttribute("data-tex-drawn")!);
    place.append(words);
  }
}

const WORDS: Record<string, string> = {
  times: "times",
  cdot: "times",
  div: "divided by",
  pm: "plus or minus",
  le: "is at most",
  leq: "is at most",
  ge: "is at least",
  geq: "is at least",
  ne: "is not equal to",
  neq: "is not equal to",
  circ: "degrees",
  ce: "",
  left: "",
  right: "",
};

/** Says where an argument of more than one sign ends, or √(x+1) would be read like √x+1. */
const upTo = (end: string, ...parts: string[]) =>
  parts.every((part) => /^\s*-?(\d+(\.\d+)?|[a-z]|\\[a-z]+)\s*$/i.test(part)) ? "" : ` end of ${end} `;

/** Says commands with their arguments in words. Applied again and again, from the innermost braces outwards. */
const FORMS: [RegExp, (first: string, second: string) => string][] = [
  [
    /\\[dt]?frac\s*\{([^{}]*)\}\s*\{([^{}]*)\}/g,
    (top, bottom) => {
      const end = upTo("fraction", top, bottom);
      return ` ${end && "fraction"} ${top} over ${bottom} ${end}`;
    },
  ],
  [
    /\\sqrt\s*\[(\w+)\]\s*\{([^{}]*)\}/g,
    (degree, root) => ` ${degree === "3" ? "cube" : `${degree}th`} root of ${root} ${upTo("root", root)}`,
  ],
  [/\\sqrt\s*\{([^{}]*)\}/g, (root) => ` square root of ${root} ${upTo("root", root)}`],
  [/\^\{2\}/g, () => " squared "],
  [/\^\{3\}/g, () => " cubed "],
  [/\^\{\\circ\}/g, () => " degrees "],
  [/\^\{([^{}]*)\}/g, (power) => ` to the power of ${power} ${upTo("power", power)}`],
  [/_\{([^{}]*)\}/g, (sub) => ` sub ${sub} ${upTo("sub", sub)}`],
  [/\\(?:text|mathrm|mathbf|mathit|operatorname)\s*\{([^{}]*)\}/g, (text) => ` ${text} `],
];

/** TeX takes a single sign without braces, as in "\frac12", "\sqrt x" and "x^2". */
const withBraces = (tex: string): string =>
  tex
    .replace(/(\\[dt]?frac)\s*(\w)/g, "$1{$2}")
    .replace(/(\\[dt]?frac\s*\{[^{}]*\})\s*(\w)/g, "$1{$2}")
    .replace(/(\\sqrt(?:\s*\[\w+\])?)\s*(\w)/g, "$1{$2}")
    .replace(/([\^_])\s*(\w|\\[a-z]+)/gi, "$1{$2}")
    .replace(/([\^_])\s+(?=\{)/g, "$1");

/** A formula as one would read it out. It knows what school mathematics needs, not all of TeX. */
export function spokenFormula(tex: string): string {
  let text = withBraces(tex.replace(/\\(begin|end)\{\w+\*?\}/g, " "));
  for (let before = ""; before !== text; ) {
    before = text;
    for (const [form, words] of FORMS) text = text.replace(form, (_, first, second) => words(first, second));
  }
  return text
    .replace(/<=>/g, " is in equilibrium with ")
    .replace(/->/g, " yields ")
    .replace(/\\([a-z]+)/gi, (_, command: string) => ` ${WORDS[command] ?? command} `)
    .replace(/[\\{}&]/g, " ")
    .replace(/-/g, " minus ")
    .replace(/\(/g, " open parenthesis ")
    .replace(/\)/g, " close parenthesis ")
    .replace(/</g, " is less than ")
    .replace(/>/g, " is greater than ")
    .replace(/\s+/g, " ")
    .trim();
}
