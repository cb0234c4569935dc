import { decodeEscapes } from "../../platform/address";
import { decodeHTML, encodeHTML } from "../../runtime/markup-text";
import { hasFormula } from "./answer-markup";

const FORMULA = /<span[^>]*\sdata-tex="([^"]*)"[^>]*>[^<]*<\/span>/g;

/** An accepted answer as learners type it: a formula becomes what a keyboard can write of it, such as "1/2" or "x^2". */
export function typedText(answer: string): string {
  if (!hasFormula(answer)) return answer;
  const text = answer.replace(FORMULA, (_, tex: string) => encodeHTML(typedFormula(decodeEscapes(tex))));
  return decodeHTML(text.replace(/<\/?[a-z][^>]*>/g, "").replaceAll("&nbsp;", " "));
}

/** Brackets hold together what TeX has in braces, unless it is one number or one letter, or a power of these. */
const part = (text: string) => (/^-?([\d.,]+|.)(\^\w)?$/.test(text) ? text : `(${text})`);

/** What TeX writes by name. Other names stay, such as "sin". */
const SIGNS: Record<string, string> = {
  times: "*",
  cdot: "*",
  div: "/",
  le: "<=",
  leq: "<=",
  ge: ">=",
  geq: ">=",
  ne: "≠",
  neq: "≠",
  approx: "≈",
  pm: "±",
  pi: "π",
  theta: "θ",
  infty: "∞",
  angle: "∠",
  circ: "°",
  sqrt: "√",
};

/** A single sign needs no braces, as in "\\frac12". */
const FRACTION = /\\.?frac\s*(?:\{([^{}]*)\}|([^\s{\\]))\s*(?:\{([^{}]*)\}|([^\s{\\]))/g;

function typedFormula(tex: string): string {
  let text = tex
    .replace(/\\(begin|end)\{.*?\}|\\(left|right|text|math\w+)\b|\\[ ,;!]/g, "")
    .replace(/\\(?!.?frac)([a-z]+)/gi, (_, name) => SIGNS[name] ?? name)
    .replace(/\^(\{° ?\}|° ?)/g, "°")
    // A mixed number: 3 1/2 isn't 31/2.
    .replace(/(\d)(?=\\.?frac)/g, "$1 ")
    .trim();
  // From the innermost braces outwards.
  for (let before = ""; before !== text; ) {
    before = text;
    text = text
      .replace(FRACTION, (_, top, sign, bottom, other) => `${part(top ?? sign)}/${part(bottom ?? other)}`)
      .replace(/([√^_])\s*\{([^{}]*)\}/g, (_, sign, inner) => sign + part(inner));
  }
  // What TeX writes as "50\%" is 50%.
  return text.replace(/[\\{}]/g, "");
}

const KEYS: Record<string, string> = {
  "×": "*",
  "·": "*",
  "÷": "/",
  "≤": "<=",
  "≥": ">=",
  "²": "^2",
  "³": "^3",
  "≠": "!=",
  "√": "sqrt",
  "∞": "infinity",
  "∠": "angle",
  π: "pi",
  θ: "theta",
};

/**
 * Without spaces and brackets that make no difference, as in 2 x, (2x)/3, (2/3)x, 10^(-3), 1/(x^2) and √(2.5). The space
 * in 3 1/2 does. Variables bring signs and factors that nobody would write, as in 1x+-3.
 */
const onKeys = (text: string) =>
  text
    .replace(/(\d )\s*(?=\d+\/)|[\s{}]/g, "$1")
    .replace(/[^ -~]/g, (sign) => KEYS[sign] ?? sign)
    .replace(/(\d)x(?=\d)/g, "$1*")
    .replace(
      /(^|[-+*=<>(,])\((-?[^-+±(),]*)\)(?!\^)|([/^]|sqrt)\((-?(?:[\d.]+|[a-z])(?:\^\w)?)\)/g,
      "$1$2$3$4",
    )
    .replaceAll("+-", "-")
    .replaceAll("--", "+")
    .replace(/(^|[=<>(,])\+/g, "$1")
    .replace(/(^|[-+=<>(,])1(?=[a-z])/g, "$1");

/** Whether both mean one formula, with the signs of whichever keyboard. */
export function isSameFormula(typed: string, formula: string): boolean {
  // Computers have no key for it.
  const text = formula.includes("±") ? typed.replace(/\+\/?-/g, "±") : typed;
  return onKeys(text) === onKeys(formula);
}
