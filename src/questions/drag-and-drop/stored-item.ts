import { inert } from "../../platform/markup";

/** What tells one formula from another. */
const ATTRIBUTES = ["id", "class", "data-edithtml", "data-tex", "data-math-class", "data-mathmethod"];

/**
 * Whether a stored answer names the item by its markup, as older answers do. A page writes some of it in another way,
 * such as "&amp;" for "&", and formulas are drawn differently since.
 */
export function isStoredAs(content: string, stored: string): boolean {
  if (!content.includes("<span")) return content === inert(stored).innerHTML.trim();
  const [ours, theirs] = [content, stored].map((html) => inert(html).querySelector("span"));
  if (!ours || !theirs) return false;
  return ATTRIBUTES.every((name) => ours.getAttribute(name) === theirs.getAttribute(name));
}
