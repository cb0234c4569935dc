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
const part = (text: string) => (/^(\d+([.,]\d+)?|[a-zπ])(\^\w)?$/i.test(text) ? text : `(${text})`);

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
    .replace(/\\(begin|end)\{\w+\*?\}|\\(left|right|text|mathrm|mathbf|mathit)\b|\\[ ,;!]/g, "")
    .replace(/\\(?![dt]?frac)([a-z]+)/gi, (_, name) => SIGNS[name] ?? name)
    .replace(/\^(\{° ?\}|° ?)/g, "°")
    // A mixed number: 3 1/2 isn't 31/2.
    .replace(/(\d)\s*(?=\\[dt]?frac\s*\{\d)/g, "$1 ")
    .trim();
  // From the innermost braces outwards.
  for (let before = ""; before !== text; ) {
    before = text;
    text = text
      .replace(
        /\\[dt]?frac\s*\{([^{}]*)\}\s*\{([^{}]*)\}/g,
        (_, top, bottom) => `${part(top)}/${part(bottom)}`,
      )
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

/** Without spaces, and without the brackets that a fraction such as (2x)/3 doesn't need. */
const onKeys = (text: string) =>
  text
    .replace(/(\d)\s+(\d+\/\d)/g, "$1_$2")
    .replace(/\s/g, "")
    .replace(/[^ -~]/g, (sign) => KEYS[sign] ?? sign)
    .replace(/(^|[-+*=<>(])\((-?[^-+±()]*)\)\//g, "$1$2/");

/** Whether both mean one formula, with the signs of whichever keyboard. */
export const isSameFormula = (typed: string, formula: string): boolean => onKeys(typed) === onKeys(formula);
