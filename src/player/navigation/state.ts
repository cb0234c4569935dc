export interface NavigationState {
  /** The arrows of a guided practice that lead somewhere. */
  hasPrevious: boolean;
  hasNext: boolean;
}

export const firstNavigation: NavigationState = { hasPrevious: false, hasNext: false };

/** The arrows at a question's place in the list, from 0. */
export const arrowsAt = (place: number, count: number): NavigationState => ({
  hasPrevious: place > 0,
  hasNext: place < count - 1,
});
