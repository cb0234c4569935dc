export interface NavigationState {
  /** The arrows of a guided practice that lead somewhere. */
  hasPrevious: boolean;
  hasNext: boolean;
}

export const firstNavigation: NavigationState = { hasPrevious: false, hasNext: false };
