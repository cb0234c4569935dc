import { player, update } from "../store";

/** Milliseconds. Taps that follow each other faster are one: nobody has read what came between them. */
const QUICK = 350;

let isDown = false;
let lastTouch = Number.NEGATIVE_INFINITY;

export function followFingers(): void {
  const note = (isDownNow: boolean) => () => {
    isDown = isDownNow;
    lastTouch = performance.now();
  };
  document.addEventListener("pointerdown", note(true), { capture: true });
  for (const end of ["pointerup", "pointercancel"]) {
    document.addEventListener(end, note(false), { capture: true });
  }
}

const timeLeft = () => (isDown ? QUICK : lastTouch + QUICK - performance.now());

let release: ReturnType<typeof setTimeout> | undefined;

/**
 * Whether what is drawn now must ignore taps at first, since a finger is down, or was just now, for what stood there
 * before. Taps count again as soon as the finger has rested.
 */
export function holdsTaps(): boolean {
  clearTimeout(release);
  const left = timeLeft();
  if (left > 0) release = setTimeout(releaseTaps, left);
  return left > 0;
}

function releaseTaps(): void {
  if (!holdsTaps() && player().question.holdsTaps) update({ question: { holdsTaps: false } });
}
