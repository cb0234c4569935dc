import { decodeEscapes } from "../../../platform/address";
import { inert } from "../../../platform/markup";
import { alignedTex, FORMULA_CLASS } from "../stored/names";
import { newFormula } from "../stored/new-formula";
import { mathFromOffice } from "./office-formulas";

const FORMULAS = `.${FORMULA_CLASS}[data-tex], [data-tex-drawn], .katex, [data-mathml], math, img[alt], m\\:omath`;

/** Some pages show a formula as a picture, and say its TeX for those who don't see it. */
const TEX_OF_PICTURE = /^\{\\(?:display|text)style\b(.*)\}$/s;

/**
 * A page draws a formula as many small pieces, which would be other numbers without their places: ½ would become 12.
 * Where its TeX came along, it becomes a formula of ours, else a text of the same value.
 */
export function takeFormulas(copy: HTMLElement): void {
  for (const drawn of copy.querySelectorAll(FORMULAS)) {
    // This was part of a formula that has been replaced already.
    if (!copy.contains(drawn)) continue;
    const math = mathOf(drawn);
    const tex = texOf(drawn, math);
    if (tex) drawn.replaceWith(formula(drawn.ownerDocument, tex));
    else if (drawn.matches("m\\:omath")) drawn.replaceWith(mathInWords(mathFromOffice(drawn)));
    else if (math) drawn.replaceWith(mathInWords(math));
  }
}

/** Some pages keep it in an attribute, beside pieces that have no places without their style sheet. */
function mathOf(drawn: Element): Element | null {
  if (drawn.matches("math")) return drawn;
  return inert(drawn.getAttribute("data-mathml") ?? "").querySelector("math") ?? drawn.querySelector("math");
}

function texOf(drawn: Element, math: Element | null): string {
  const stored = drawn.getAttribute("data-tex");
  const tex =
    (stored && decodeEscapes(stored)) ||
    drawn.getAttribute("data-tex-drawn") ||
    math?.querySelector("annotation[encoding='application/x-tex']")?.textContent ||
    TEX_OF_PICTURE.exec(drawn.getAttribute("alt")?.trim() ?? "")?.[1] ||
    "";
  const [, inner = tex] = /^\s*\\begin\{align\*\}(.*)\\end\{align\*\}\s*$/s.exec(tex) ?? [];
  // Formulas are always aligned when they are drawn.
  return (alignedTex(inner) === inner ? tex : inner).trim();
}

function formula(page: Document, tex: string): HTMLElement {
  const element = page.createElement("span");
  for (const [name, value] of newFormula()) element.setAttribute(name, value);
  element.setAttribute("data-tex", encodeURIComponent(tex));
  return element;
}

/** "(a+b)/2" or "3^4": what stood above or below goes into brackets where it is more than one sign or number. */
export function mathInWords(math: Element): string {
  const parts = [...math.children];
  const words = (at: number) => (parts[at] ? mathInWords(parts[at]) : "");
  const group = (at: number) => bracketed(words(at));
  switch (math.localName) {
    case "mfrac":
      return `${group(0)}/${group(1)}`;
    case "msup":
    case "mover":
      return `${group(0)}^${group(1)}`;
    case "msub":
    case "munder":
      return `${group(0)}_${group(1)}`;
    case "msubsup":
    case "munderover":
      return `${group(0)}_${group(1)}^${group(2)}`;
    case "msqrt":
      return `√${bracketed(row(parts))}`;
    case "mroot":
      return `${group(0)}^(1/${group(1)})`;
    case "mfenced":
      return `${math.getAttribute("open") ?? "("}${parts.map(mathInWords).join(", ")}${math.getAttribute("close") ?? ")"}`;
    case "semantics":
      return words(0);
    case "mtable":
      return parts.map(mathInWords).join("; ");
    case "mtr":
      return parts.map(mathInWords).join(" ");
    case "mspace":
      return " ";
    case "annotation":
    case "mphantom":
      return "";
    default:
      return parts.length > 0 ? row(parts) : math.textContent!.replace(INVISIBLE, "").trim();
  }
}

const INVISIBLE = /[\u2061-\u2064]/g;

const bracketed = (text: string): string => (/^([\d.,]+|[^\d]|\([^()]*\))$/u.test(text) ? text : `(${text})`);

/** Joins the parts of a formula as text, so that fractions stay whole and numbers don't run together. */
function row(parts: Element[]): string {
  const isOperator = (part?: Element) => !part || (part.localName === "mo" && mathInWords(part) !== "");
  return parts.reduce((before, part, at) => {
    const text = mathInWords(part);
    const isFactor = part.localName === "mfrac" && !isOperator(parts[at + 1]);
    const runsOn = /[\p{L}\d]$/u.test(before) && /^\d/.test(text);
    return `${before}${runsOn && !isFactor ? " " : ""}${isFactor ? `(${text})` : text}`;
  }, "");
}
