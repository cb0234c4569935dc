/** As pages give elements to a component: a selector, an element, or a set of the document toolkit. */
export type ElementSet = string | Element | ArrayLike<Element> | null | undefined;

export function elementsOf(given: unknown): HTMLElement[] {
  if (typeof given === "string") return [...document.querySelectorAll<HTMLElement>(given)];
  if (given instanceof HTMLElement) return [given];
  const isSet = typeof given === "object" && given !== null && "length" in given;
  return isSet ? Array.from(given as ArrayLike<unknown>).filter((item) => item instanceof HTMLElement) : [];
}
