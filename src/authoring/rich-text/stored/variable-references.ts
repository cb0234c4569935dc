import { FORMULA_CLASS, VARIABLE_CLASS } from "./names";

/** Puts a chip wherever the text names one of these variables between "$" signs. */
export function showVariables(source: HTMLElement, variables: readonly string[]): void {
  const known = variables.filter((name) => source.textContent!.includes(`$${name}$`));
  if (known.length === 0) return;
  const reference = referenceTo(known);
  const walker = source.ownerDocument.createTreeWalker(source, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  for (const text of texts) {
    if (text.parentElement!.closest(`.${FORMULA_CLASS}, pre`)) continue;
    const pieces = text.data.split(reference);
    if (pieces.length === 1) continue;
    const around = text.parentElement!;
    text.replaceWith(
      ...pieces.map((piece, index) => (index % 2 ? chip(source.ownerDocument, piece) : piece)),
    );
    // Older pages put another such element around a variable with each save.
    if (around.matches(".c-variable")) around.replaceWith(...around.childNodes);
  }
}

/** Finds any of these variables between "$" signs. There must be at least one. */
export const referenceTo = (names: readonly string[], flags?: string): RegExp =>
  new RegExp(`\\$(${names.map(escaped).join("|")})\\$`, flags);

const escaped = (name: string) => name.replace(/[^\w]/g, "\\$&");

function chip(page: Document, name: string): HTMLElement {
  const element = page.createElement("input");
  element.className = VARIABLE_CLASS;
  element.setAttribute("vartext", name);
  return element;
}
