import type { Node } from "prosemirror-model";
import type { NodeViewConstructor } from "prosemirror-view";
import { drawFormula } from "../../platform/formula";
import { cleanHtml } from "../../platform/markup";
import { alignedTex, VARIABLE_CLASS } from "./names";

const piece =
  (fill: (dom: HTMLElement, attrs: Node["attrs"]) => void): NodeViewConstructor =>
  (node) => {
    const dom = document.createElement("span");
    dom.contentEditable = "false";
    fill(dom, node.attrs);
    return { dom, ignoreMutation: () => true };
  };

/** A variable's name is no TeX: it is drawn as a chip. */
export const drawableTex = (tex: string): string =>
  tex.replace(/\$([a-z][a-z\d]*)\$/gi, "\\colorbox{#d9eef7}{\\textsf{$1}}");

/** How the editor shows formulas and other pieces that aren't typed letter by letter. */
export const drawnPieces: Record<string, NodeViewConstructor> = {
  formula: piece((dom, { tex }) => {
    dom.className = "formula";
    dom.setAttribute("data-tex-drawn", tex);
    drawFormula(dom, drawableTex(alignedTex(tex)), false);
  }),
  variable: piece((dom, { name }) => {
    dom.className = VARIABLE_CLASS;
    dom.textContent = name;
  }),
  foreign: piece((dom, { html }) => {
    dom.className = "foreign";
    dom.innerHTML = cleanHtml(html);
  }),
};
