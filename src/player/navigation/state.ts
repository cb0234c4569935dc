export interface NavigationState {
  /** The arrows of a guided practice that lead somewhere. */
  hasPrevious: boolean;
  hasNext: boolean;
  /** How many questions the page navigation offers; 0 without one. */
  pages: number;
}

export const firstNavigation: NavigationState = { hasPrevious: false, hasNext: false, pages: 0 };

/** The arrows at a question's place in the list, from 0. */
export const arrowsAt = (place: number, count: number) => ({
  hasPrevious: place > 0,
  hasNext: place < count - 1,
});

const MOST_PAGES = 10;

/** The page numbers on show: the current one in their middle, as far as there are pages. */
export function pagesAround(current: number, pages: number): number[] {
  const last = Math.min(pages, Math.max(MOST_PAGES, current + MOST_PAGES / 2 - 1));
  const first = Math.max(1, last - MOST_PAGES + 1);
  return Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index);
}
