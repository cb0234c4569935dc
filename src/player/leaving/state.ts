export interface LeavingState {
  /** Per cent, on the score page for guests. */
  testScore: number;
}

export const firstLeaving: LeavingState = { testScore: 0 };
