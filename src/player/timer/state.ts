export interface TimerState {
  /** Seconds left; null while no quiz runs. */
  remaining: number | null;
}

export const firstTimer: TimerState = { remaining: null };
