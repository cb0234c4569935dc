import { decodeEscapes } from "../../platform/address";
import { decodeHTML } from "../../runtime/markup-text";
import { hasFormula } from "./answer-markup";

const FORMULA = /<span[^>]*\sdata-tex="([^"]*)"[^>]*>[^<]*<\/span>/g;

/** An accepted answer as learners type it: a formula becomes what a keyboard can write of it, such as "1/2" or "x^2". */
export function typedText(answer: string): string {
  if (!hasFormula(answer)) return answer;
  const text = answer.replace(FORMULA, (_, tex: string) => typedFormula(decodeEscapes(tex)));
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
  pm: "±",
  pi: "π",
  circ: "°",
  sqrt: "√",
};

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
      .replace(/\\.?frac\s*\{([^{}]*)\}\s*\{([^{}]*)\}/g, (_, top, bottom) => `${part(top)}/${part(bottom)}`)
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
  π: "pi",
};

/** Without spaces and brackets that make no difference, as in 2 x, (2x)/3 and 10^(-3). The one in 3 1/2 does. */
const onKeys = (text: string) =>
  text
    .replace(/(\d )\s*(?=\d+\/)|\s/g, "$1")
    .replace(/[^ -~]/g, (sign) => KEYS[sign] ?? sign)
    .replace(/(^|[-+*=<>(])\((-?[^-+±()]*)\)(?=\/)|(\^)\((-?\d+)\)/g, "$1$2$3$4");

/** Whether both mean one formula, with the signs of whichever keyboard. */
export const isSameFormula = (typed: string, formula: string): boolean => onKeys(typed) === onKeys(formula);
