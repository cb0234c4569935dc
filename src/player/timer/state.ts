export interface TimerState {
  /** When the time is up, as `Date.now()` counts; null while the clock stands. */
  deadline: number | null;
  /** Milliseconds left when the clock was last read; null before a quiz has begun. */
  left: number | null;
  /** The minutes at the start: a full ring. */
  maxtime: number;
}

export const firstTimer: TimerState = { deadline: null, left: null, maxtime: 0 };

/** The clock follows its deadline, so that a phone asleep for a minute has lost a minute. */
export function readClock(timer: TimerState, now: number): TimerState {
  if (timer.deadline === null) return timer;
  const left = Math.max(0, timer.deadline - now);
  // Somebody has set the phone's clock back: the time goes on from where it was.
  if (timer.left !== null && left > timer.left) return { ...timer, deadline: now + timer.left };
  return { ...timer, left };
}

export function startClock(seconds: number, now: number): TimerState {
  return { deadline: now + seconds * 1000, left: seconds * 1000, maxtime: Math.floor(seconds / 60) };
}

export const pauseClock = (timer: TimerState, now: number): TimerState => ({
  ...readClock(timer, now),
  deadline: null,
});

/** A clock that has run out stays at its end. */
export function resumeClock(timer: TimerState, now: number): TimerState {
  return !timer.left || timer.deadline !== null ? timer : { ...timer, deadline: now + timer.left };
}

/** Rounded up, so that 0 means that the time is over. */
export const secondsLeft = ({ left }: TimerState): number => Math.ceil((left ?? 0) / 1000);

interface DialRing {
  degrees: number;
  isOverHalf: boolean;
}

/** What the dial shows: minutes, also beyond an hour, in the outer ring, seconds in the inner one. */
export function dialOf(timer: TimerState): { min: string; sec: string; outer: DialRing; inner: DialRing } {
  const seconds = secondsLeft(timer);
  const minutes = Math.floor(seconds / 60);
  const two = (figure: number) => String(figure).padStart(2, "0");
  return {
    min: two(minutes),
    sec: two(seconds % 60),
    outer: ringOf(timer.maxtime > 0 ? minutes / timer.maxtime : 0),
    inner: ringOf((seconds % 60) / 60),
  };
}

function ringOf(share: number): DialRing {
  const percent = share * 100;
  return { degrees: (Math.trunc(percent) * 360) / 100, isOverHalf: percent > 50 };
}
