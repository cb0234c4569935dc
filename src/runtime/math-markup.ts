import { decodeEscapes } from "../platform/address";
import { inert } from "../platform/markup";

const MATH_IMAGES = "img.x-zembra-math, img.x-zembra-kztmath, img.x-zembra-block-math";
const METHODS = ["alignat", "inline", "block"];

/** Writes the math of an HTML text as the formulas that the typesetter draws. */
export function processMath(content: string | Element): string {
  const copy = inert(typeof content === "string" ? content : "");
  if (typeof content !== "string") copy.append(content);

  for (const element of copy.querySelectorAll(`span.x-zembra-mathEditor, ${MATH_IMAGES}`)) {
    const tex = element.getAttribute("data-tex");
    if (tex) writeFormula(element, decodeEscapes(tex));
    else if (element.matches("img")) replaceImage(element);
    else element.remove();
  }
  return copy.innerHTML.trim();
}

function writeFormula(element: Element, tex: string): void {
  const aligned = tex.includes("\\begin{align") ? tex : `\\begin{align*}${tex}\\end{align*}`;
  // As markup, for the TeX of older texts holds entities.
  element.innerHTML = `@$${aligned.replaceAll("<", "&lt;")}@$`;
  for (const name of element.getAttributeNames())
    if (name.startsWith("data-tex-")) element.removeAttribute(name);
  element.setAttribute("contenteditable", "false");
}

/** Older texts hold a picture of the formula, whose address names the method and then the TeX. */
function replaceImage(image: Element): void {
  const segments = (image.getAttribute("src") ?? "").split("/");
  const at = segments.findLastIndex((segment) => METHODS.includes(segment));
  // Without TeX in its address, the picture itself is the only form of the formula.
  if (at < 0) return;
  const tex = decodeEscapes(segments.slice(at + 1).join("/"));
  const span = image.ownerDocument.createElement("span");
  span.className = "x-zembra-mathEditor";
  span.setAttribute("data-mathmethod", segments[at]!);
  span.setAttribute("data-contenteditable", "false");
  span.setAttribute("data-edithtml", "");
  span.setAttribute("data-tex", encodeURIComponent(tex));
  span.setAttribute("data-math-class", image.className);
  writeFormula(span, tex);
  image.replaceWith(span);
}
