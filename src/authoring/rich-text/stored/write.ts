import { DOMSerializer, type Node } from "prosemirror-model";
import { toStoredForm } from "./kept";
import { VARIABLE_CLASS } from "./names";
import { sources } from "./read";
import { nodes, schema } from "./schema";
import { hasContent } from "./stored-text";

const serializer = DOMSerializer.fromSchema(schema);
const elsewhere = document.implementation.createHTMLDocument("");

/** The text as it is stored. What nobody touched is written as it came, letter by letter. */
export function write(doc: Node): string {
  const blocks = [...doc.content.content];
  // The editor adds an empty line at the end to go on typing in. It isn't stored.
  while (blocks.length > 1 && isLeftOver(blocks.at(-1)!)) blocks.pop();
  const html = blocks.map((block) => sources.get(block) ?? written(block, doc)).join("");
  return hasContent(html) ? html : "";
}

const isLeftOver = (block: Node) =>
  block.type === nodes.paragraph &&
  block.content.size === 0 &&
  block.attrs.kept.length === 0 &&
  !sources.has(block);

/** The same with a variable's chip in place of its name. */
export function writeWithChips(doc: Node): string {
  const html = doc.content.content.map((block) => {
    let hasChips = false;
    block.descendants((node) => {
      hasChips ||= node.type.name === "variable";
    });
    return hasChips ? written(block, doc, true) : (sources.get(block) ?? written(block, doc));
  });
  return withSpaces(html.join(""));
}

/** Readers would give an empty line no height. */
const withSpaces = (html: string) => html.replaceAll("<p></p>", "<p>&nbsp;</p>");

function written(block: Node, doc: Node, asChips = false): string {
  const place = elsewhere.createElement("div");
  place.append(serializer.serializeNode(block, { document: elsewhere }));
  writeLooseText(place, doc);
  if (!asChips) {
    for (const chip of place.querySelectorAll(`input.${VARIABLE_CLASS}`))
      chip.replaceWith(`$${chip.getAttribute("vartext")}$`);
  }
  toStoredForm(place);
  return withSpaces(place.innerHTML);
}

/** Gives text without a tag a paragraph when it stands beside another one, as it would run into that otherwise. */
function writeLooseText(place: HTMLElement, doc: Node): void {
  const first = place.firstElementChild!;
  if (doc.childCount > 1 && first.textContent) first.removeAttribute("data-bare");
  for (const text of place.querySelectorAll("[data-bare]")) {
    const isBesideParagraph = [text.previousElementSibling, text.nextElementSibling].some(
      (element) => element?.localName === "p",
    );
    if (isBesideParagraph && text.textContent!.trim()) text.removeAttribute("data-bare");
    else text.replaceWith(...text.childNodes);
  }
}
