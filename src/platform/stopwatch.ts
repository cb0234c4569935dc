/** What counts time only while the page is seen. */
interface Pausable {
  pause(): void;
  resume(): void;
}

export interface Stopwatch extends Pausable {
  /** The answer is given: what happens afterwards no longer counts. */
  stop(): void;
  /** Whole seconds. */
  seconds(): number;
}

export function startStopwatch(): Stopwatch {
  let counted = 0;
  let since: number | null = performance.now();
  let isStopped = false;
  const pause = () => {
    if (since !== null) counted += performance.now() - since;
    since = null;
  };
  return {
    pause,
    resume() {
      if (!isStopped) since ??= performance.now();
    },
    stop() {
      pause();
      isStopped = true;
    },
    seconds: () => Math.floor((counted + (since === null ? 0 : performance.now() - since)) / 1000),
  };
}

/** A stopwatch that rests by itself while nobody sees the page. */
export function startWatchInSight(): Stopwatch {
  const watch = startStopwatch();
  const follow = () => (document.hidden ? watch.pause() : watch.resume());
  document.addEventListener("visibilitychange", follow);
  follow();
  return {
    ...watch,
    stop() {
      document.removeEventListener("visibilitychange", follow);
      watch.stop();
    },
  };
}

export interface Alarm extends Pausable {
  cancel(): void;
}

/** Runs `act` once, after `delay` milliseconds without the pauses. */
export function startAlarm(delay: number, act: () => void): Alarm {
  let left = delay;
  let since = 0;
  let pending: ReturnType<typeof setTimeout> | undefined;
  let isOver = false;
  const alarm: Alarm = {
    pause() {
      if (pending === undefined) return;
      clearTimeout(pending);
      pending = undefined;
      left -= performance.now() - since;
    },
    resume() {
      if (isOver || pending !== undefined) return;
      since = performance.now();
      pending = setTimeout(() => {
        // First paused, so that `act` may put the alarm off by resuming it.
        alarm.pause();
        act();
      }, left);
    },
    cancel() {
      alarm.pause();
      isOver = true;
    },
  };
  alarm.resume();
  return alarm;
}
