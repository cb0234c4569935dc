/** As pages give elements to a component: a selector, an element, or a set of the document toolkit. */
export type Elements = string | Element | ArrayLike<Element> | null | undefined;

export function elementsOf(given: unknown): HTMLElement[] {
  if (typeof given === "string") return [...document.querySelectorAll<HTMLElement>(given)];
  const set: unknown[] = given instanceof Element ? [given] : Array.from((given ?? []) as ArrayLike<unknown>);
  return set.filter((item) => item instanceof HTMLElement);
}
