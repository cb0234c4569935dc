import type { Outcome } from "./outcome";

/** A long list, as far as it was asked for. */
export interface PagedList<Item> {
  items: Item[];
  /** How many there are on all pages. */
  total: number;
  /** The page to ask for next, from 1; null after the last. */
  nextPage: number | null;
  /** That page is on its way, or didn't come. */
  next?: Outcome<never>;
}

export const emptyList: PagedList<never> = { items: [], total: 0, nextPage: 1 };

/** The list with one more page. An item that has moved there from an earlier page meanwhile isn't listed twice. */
export function withPage<Item>(
  list: PagedList<Item>,
  page: PagedList<Item>,
  idOf: (item: Item) => unknown,
): PagedList<Item> {
  const known = new Set(list.items.map(idOf));
  return { ...page, items: [...list.items, ...page.items.filter((item) => !known.has(idOf(item)))] };
}
