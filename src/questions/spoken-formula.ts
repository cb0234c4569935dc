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
  left: "",
  right: "",
};

/** What takes the braces of a command's arguments, from the inside out. */
const FORMS: [RegExp, string][] = [
  [/\\[dt]?frac\s*\{([^{}]*)\}\s*\{([^{}]*)\}/g, " $1 over $2 "],
  [/\\sqrt\s*\{([^{}]*)\}/g, " square root of $1 "],
  [/\^\s*(?:\{2\}|2)/g, " squared "],
  [/\^\s*(?:\{3\}|3)/g, " cubed "],
  [/\^\s*(?:\{\\circ\}|\\circ)/g, " degrees "],
  [/\^\s*(?:\{([^{}]*)\}|(\w))/g, " to the power of $1$2 "],
  [/_\s*(?:\{([^{}]*)\}|(\w))/g, " sub $1$2 "],
  [/\\(?:text|mathrm|mathbf|mathit|operatorname)\s*\{([^{}]*)\}/g, " $1 "],
];

/** Not every formula, but those of school mathematics as one would read them out. */
export function spokenFormula(tex: string): string {
  let text = tex.replace(/\\(begin|end)\{\w+\*?\}/g, " ");
  for (let before = ""; before !== text; ) {
    before = text;
    for (const [form, words] of FORMS) text = text.replace(form, words);
  }
  return text
    .replace(/\\([a-z]+)/gi, (_, command: string) => ` ${WORDS[command] ?? command} `)
    .replace(/[\\{}&]/g, " ")
    .replace(/-/g, " minus ")
    .replace(/</g, " is less than ")
    .replace(/>/g, " is greater than ")
    .replace(/\s+/g, " ")
    .trim();
}
