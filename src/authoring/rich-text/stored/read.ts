import { DOMParser, type Node } from "prosemirror-model";
import { inert } from "../../../platform/markup";
import { processMath } from "../../../runtime/math-markup";
import { withoutActions } from "./clean";
import { FORMULA_CLASS, VARIABLE_CLASS } from "./names";
import { newFormulaId } from "./new-formula";
import { nodes, schema } from "./schema";
import { showVariables } from "./variable-references";

const parser = DOMParser.fromSchema(schema);
const BLOCKS =
  "p,h1,h2,h3,h4,h5,h6,pre,ul,ol,dl,div,blockquote,address,section,article,figure,details,aside,header,footer,main,nav,hr,table";

/** The stored HTML of each block, for as long as nobody changes the block: then its node is another. */
export const sources = new WeakMap<Node, string>();

/** Lets the blocks of `to` be stored in the same HTML as equal blocks of `from`. */
export function keepSources(from: Node, to: Node): void {
  for (const [at, block] of to.content.content.entries()) {
    const given = from.maybeChild(at);
    const source = given && sources.get(given);
    if (source !== undefined && source !== null && block.eq(given!)) sources.set(block, source);
  }
}

/** Reads a stored text. Where it names one of the variables between "$" signs, the variable's chip stands. */
export function read(html: string, variables: readonly string[] = []): Node {
  const text = inert(withoutActions(processMath(html)));
  for (const formula of text.querySelectorAll(`.${FORMULA_CLASS}`)) tidyFormula(formula);
  const blocks = blocksOf(text).flatMap((source) => {
    const stored = source.innerHTML;
    const hasChips = source.querySelector(`input.${VARIABLE_CLASS}`) !== null;
    showVariables(source, variables);
    // Empty lines are stored with a space, which isn't part of the text.
    for (const line of source.querySelectorAll("p")) if (line.innerHTML === "&nbsp;") line.replaceChildren();
    const { content } = parser.parse(source, { topNode: nodes.doc!.create() });
    if (content.childCount === 1 && !hasChips) sources.set(content.firstChild!, stored);
    return content.content;
  });
  return nodes.doc!.create(null, blocks.length > 0 ? blocks : nodes.paragraph!.create({ p: true }));
}

/** Every block in a holder of its own, and so the text that stands loose between them. */
function blocksOf(text: HTMLElement): HTMLElement[] {
  const holders: HTMLElement[] = [];
  let loose: HTMLElement | null = null;
  for (const child of [...text.childNodes]) {
    const isBlock = child instanceof Element && child.matches(BLOCKS);
    if (isBlock || !loose) {
      const holder = text.ownerDocument.createElement("div");
      holders.push(holder);
      loose = isBlock ? null : holder;
    }
    holders.at(-1)!.append(child);
  }
  return holders.filter((holder) => holder.textContent!.trim() || holder.querySelector("*"));
}

/** Removes classes that an older editor has left on formulas, and adds the id by which players compare them. */
function tidyFormula(formula: Element): void {
  formula.classList.remove("selectedElement", "showContextMenu", "forSingleClick", "doubleClick");
  if (!formula.id && formula.hasAttribute("data-math-class")) formula.id = newFormulaId();
}
