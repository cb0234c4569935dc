import { decodeEscapes } from "../platform/address";
import { inert } from "../platform/markup";

const FORMULAS = "span.x-zembra-mathEditor, span.x-zembra-mathjax";

/** Around a whole text, these say nothing that another text doesn't. */
const AROUND = "p, div, b, strong, i, em";

/**
 * What a learner reads in a text of an author: two texts of the same reading can't be told apart. Each formula has an id
 * of its own, and a picture a description and a size, which make no difference.
 */
export function readingOf(text: string | HTMLElement): string {
  let html: Element = typeof text === "string" ? inert(text) : text;
  for (const formula of html.querySelectorAll(FORMULAS)) formula.replaceWith(formulaOf(texOf(formula)));
  for (const picture of html.querySelectorAll("img"))
    for (const name of picture.getAttributeNames()) if (name !== "src") picture.removeAttribute(name);
  while (html.childNodes.length === 1 && html.firstElementChild?.matches(AROUND))
    html = html.firstElementChild;
  return html.innerHTML.replaceAll("&nbsp;", " ").replace(/\s+/g, " ").trim();
}

/** A formula with nothing but its TeX. */
export function formulaOf(tex: string): Element {
  const formula = inert("").ownerDocument.createElement("math");
  formula.setAttribute("data-tex", encodeURIComponent(tex));
  return formula;
}

function texOf(formula: Element): string {
  const written = formula.getAttribute("data-tex");
  const tex = written ? decodeEscapes(written) : (formula.textContent ?? "").replaceAll(/@\${1,2}/g, "");
  return (
    tex
      // A formula on its own line, which the typesetter wants wrapped, is the same formula.
      .replaceAll(/\\(begin|end)\{align\*?\}/g, "")
      // Only between two letters can a space make a difference, as in "\sin x".
      .replaceAll(/(^|[^a-z])\s+|\s+(?=[^a-z]|$)/gi, "$1")
  );
}
