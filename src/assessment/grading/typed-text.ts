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
const part = (text: string) => (/^(\d+([.,]\d+)?|[a-z])(\^\w)?$/i.test(text) ? text : `(${text})`);

/** What TeX writes by name. Other names stay, such as "sin" and "pi". */
const SIGNS: Record<string, string> = {
  times: "*",
  cdot: "*",
  div: "/",
  le: "<=",
  leq: "<=",
  ge: ">=",
  geq: ">=",
};

function typedFormula(tex: string): string {
  let text = tex
    .replace(/\\(begin|end)\{\w+\*?\}|\\(left|right|text|mathrm|mathbf|mathit)\b|\\[ ,;!]/g, "")
    .trim();
  // From the innermost braces outwards.
  for (let before = ""; before !== text; ) {
    before = text;
    text = text
      .replace(
        /\\[dt]?frac\s*\{([^{}]*)\}\s*\{([^{}]*)\}/g,
        (_, top, bottom) => `${part(top)}/${part(bottom)}`,
      )
      .replace(/\\sqrt\s*\{([^{}]*)\}/g, (_, root) => `√${part(root)}`)
      .replace(/([\^_])\{([^{}]*)\}/g, (_, sign, raised) => sign + part(raised));
  }
  return text.replace(/\\([a-z]+)/gi, (_, name) => SIGNS[name] ?? name).replace(/[{}]/g, "");
}

const KEYS: Record<string, string> = {
  "×": "*",
  "·": "*",
  "÷": "/",
  "≤": "<=",
  "≥": ">=",
  "²": "^2",
  "³": "^3",
};

/** Whether both mean one formula, with or without spaces, and with the signs of whichever keyboard. */
export function isSameFormula(typed: string, formula: string): boolean {
  const signs = typed.replace(/[×·÷≤≥²³]/g, (sign) => KEYS[sign]!);
  return signs.replace(/\s/g, "") === formula.replace(/\s/g, "");
}
