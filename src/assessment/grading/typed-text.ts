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

const SIGNS: Record<string, string> = {
  times: "×",
  cdot: "·",
  div: "÷",
  le: "≤",
  leq: "≤",
  ge: "≥",
  geq: "≥",
  ne: "≠",
  neq: "≠",
  pi: "π",
  pm: "±",
  left: "",
  right: "",
};

/** Brackets hold together what TeX has in braces, unless it is one number or one letter, or a power of these. */
const part = (text: string) =>
  /^\s*(\d+([.,]\d+)?|[a-z])(\^\w)?\s*$/i.test(text) ? text.trim() : `(${text.trim()})`;

/** Applied again and again, from the innermost braces outwards. */
const FORMS: [RegExp, (first: string, second: string) => string][] = [
  [/\\[dt]?frac\s*\{([^{}]*)\}\s*\{([^{}]*)\}/g, (top, bottom) => `${part(top)}/${part(bottom)}`],
  [/\\sqrt\s*\{([^{}]*)\}/g, (root) => `√${part(root)}`],
  [/([\^_])\s*\{([^{}]*)\}/g, (sign, text) => sign + part(text)],
  [/\\(?:text|mathrm|mathbf|mathit)\s*\{([^{}]*)\}/g, (text) => text],
];

function typedFormula(tex: string): string {
  let text = tex
    .replace(/\\(begin|end)\{\w+\*?\}/g, "")
    .replace(/(\\[dt]?frac)\s*(\d)\s*(\d)/g, "$1{$2}{$3}")
    .replace(/\\(?!text|math|sqrt|[dt]?frac)([a-z]+)/gi, (_, name: string) => SIGNS[name] ?? name);
  for (let before = ""; before !== text; ) {
    before = text;
    for (const [form, typed] of FORMS) text = text.replace(form, (_, first, second) => typed(first, second));
  }
  return text
    .replace(/[\\{}]/g, "")
    .replace(/\s+/g, " ")
    .trim();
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
  "√": "sqrt",
};

/** Whether both mean one formula, with or without spaces, and with the signs of whichever keyboard. */
export function isSameFormula(one: string, other: string): boolean {
  const [first, second] = [one, other].map((text) =>
    text.replace(/\s+/g, "").replace(/[×·÷≤≥²³π√]/g, (sign) => KEYS[sign]!),
  );
  return first === second;
}
