/** Gets the time left: hours, minutes and seconds. */
type Tick = (hours: string, minutes: string, seconds: string) => void;

let left = 0;
let ticking: ReturnType<typeof setInterval> | undefined;

/** Two digits. A narrow "1" gets a blank before it, so that the figures keep their places. */
function figure(value: number): string {
  return String(value).padStart(2, "0").replaceAll("1", " 1");
}

function tell(tick: Tick): void {
  tick(figure(Math.floor(left / 3600)), figure(Math.floor(left / 60) % 60), figure(left % 60));
}

/** A countdown; a page has one at a time. */
export const timer = {
  set(seconds: number, tick: Tick): void {
    left = Math.max(0, Math.floor(seconds));
    tell(tick);
    timer.start(tick);
  },

  /** Goes on from where the countdown stands. */
  start(tick: Tick): void {
    timer.stop();
    if (left === 0) return;
    ticking = setInterval(() => {
      left--;
      if (left === 0) timer.stop();
      tell(tick);
    }, 1000);
  },

  stop(): void {
    clearInterval(ticking);
  },
};
