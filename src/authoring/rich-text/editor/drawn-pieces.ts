import { DOMSerializer, type Node } from "prosemirror-model";
import type { NodeViewConstructor } from "prosemirror-view";
import { drawFormula } from "../../../platform/formulas/formula";
import { cleanHtml } from "../../../platform/markup";
import { alignedTex, drawableTex, VARIABLE_CLASS } from "../stored/names";

const piece =
  (fill: (dom: HTMLElement, attrs: Node["attrs"]) => void): NodeViewConstructor =>
  (node) => {
    const dom = document.createElement("span");
    dom.contentEditable = "false";
    fill(dom, node.attrs);
    return { dom, ignoreMutation: () => true };
  };

/** Its numbers or dots stand where its text begins, as for learners. The stored text says nothing of it. */
const list: NodeViewConstructor = (node) => {
  const { dom, contentDOM } = DOMSerializer.renderSpec(document, node.type.spec.toDOM!(node));
  const element = dom as HTMLElement;
  element.dir ||= "auto";
  return { dom: element, contentDOM: contentDOM! };
};

/** How the editor shows lists, formulas and other pieces that aren't typed letter by letter. */
export const drawnPieces: Record<string, NodeViewConstructor> = {
  list,
  formula: piece((dom, { tex }) => {
    dom.className = "formula";
    dom.setAttribute("data-tex-drawn", tex);
    dom.dir = "ltr";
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
