import { cleanHtml, inert } from "../../../platform/markup";

/** Attributes as the stored HTML had them, in their order. */
export type Kept = readonly (readonly [name: string, value: string])[];

/** Behind this mark, an element of the editor carries its attributes for the store, under names of their own. */
const MARK = "data-own";
const own = (name: string) => `${MARK}-${name}`;

export const attributeOf = (kept: Kept, name: string): string =>
  kept.find(([own]) => own === name)?.[1] ?? "";

/** The same attributes with this one changed in its place; null takes it out. */
export function withAttribute(kept: Kept, name: string, value: string | null): Kept {
  if (value === null) return kept.filter(([own]) => own !== name);
  if (!kept.some(([own]) => own === name)) return [...kept, [name, value]];
  return kept.map(([own, before]) => [own, own === name ? value : before]);
}

/** Attributes that only the clipboard and the editor itself use. They are never stored. */
const OURS = ["data-pm-slice", "data-bare", "data-head", "data-part", "data-foreign"];

/** A slip such as `<p ="x">` gives an attribute a name that can be read, but not set. */
const SETTABLE = /^[a-z_:][\w:.-]*$/i;

export function keptOf(element: Element): Kept {
  const given = [...element.attributes].map(({ name, value }) => [name, value] as const);
  const kept = element.hasAttribute(MARK)
    ? given
        .filter(([name]) => name.startsWith(own("")))
        .map(([name, value]) => [name.slice(own("").length), value] as const)
    : given.filter(([name]) => !OURS.includes(name));
  return kept.filter(([name]) => SETTABLE.test(name));
}

/**
 * The attributes of an element in the editor. On the page stand only those that are safe there: an author's id could
 * hide one of the page's own, and a picture's address do something in the name of whoever opens the text. `now` names
 * those that have changed.
 */
export function attributes(
  tag: string,
  kept: Kept,
  now: Record<string, string> = {},
): Record<string, string> {
  const all = Object.entries({ ...Object.fromEntries(kept), ...now });
  if (all.length === 0) return {};
  return {
    ...shown(tag, all),
    [MARK]: "",
    ...Object.fromEntries(all.map(([name, value]) => [own(name), value])),
  };
}

const cleaned = new Map<string, Record<string, string>>();

function shown(tag: string, all: [string, string][]): Record<string, string> {
  const key = `${tag} ${JSON.stringify(all)}`;
  const known = cleaned.get(key);
  if (known) return known;
  // Table cells and list items can't be parsed alone. A `div` takes the same attributes.
  const element = inert("").ownerDocument.createElement(/^(a|img)$/.test(tag) ? tag : "div");
  for (const [name, value] of all) element.setAttribute(name, value);
  const clean = inert(cleanHtml(element.outerHTML)).firstElementChild;
  const attributes = [...(clean?.attributes ?? [])].filter(
    ({ name }) => !/^(id|name|contenteditable|tabindex)$|^data-/.test(name),
  );
  const safe = Object.fromEntries(attributes.map(({ name, value }) => [name, value]));
  if (cleaned.size > 2000) cleaned.clear();
  cleaned.set(key, safe);
  return safe;
}

/** Turns elements of the editor into those of the store. */
export function toStoredForm(place: HTMLElement): void {
  for (const piece of place.querySelectorAll<HTMLElement>("[data-foreign]"))
    piece.outerHTML = piece.dataset.foreign!;
  for (const row of place.querySelectorAll<HTMLElement>("tr[data-part]")) putInPart(row);
  for (const table of place.querySelectorAll<HTMLElement>("table[data-head]")) {
    table.insertAdjacentHTML("afterbegin", table.dataset.head!);
    table.removeAttribute("data-head");
  }
  for (const element of place.querySelectorAll(`[${MARK}]`)) giveOwnNames(element);
}

function giveOwnNames(element: Element): void {
  const kept = keptOf(element);
  for (const name of element.getAttributeNames()) if (name !== "data-pm-slice") element.removeAttribute(name);
  for (const [name, value] of kept) element.setAttribute(name, value);
}

/** Moves a row back into its head or foot: the editor has all rows in one body. */
function putInPart(row: HTMLElement): void {
  const { part } = row.dataset;
  row.removeAttribute("data-part");
  const body = row.parentElement;
  if (!body || (part !== "thead" && part !== "tfoot")) return;
  let target = part === "thead" ? body.previousElementSibling : body.nextElementSibling;
  if (target?.localName !== part) {
    target = row.ownerDocument.createElement(part);
    if (part === "thead") body.before(target);
    else body.after(target);
  }
  target.append(row);
}
