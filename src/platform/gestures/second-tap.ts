// Whoever taps twice in a row means one thing: what the first tap brings under the finger doesn't get the second.

/** Milliseconds in which nobody can have read what has appeared, and decided to tap it. */
const QUICK = 350;
/** Milliseconds after a tap in which its result may still appear. */
const PATIENCE = 1000;
/** Pixels between two taps that mean the same place. */
const REACH = 32;

interface Tap {
  at: number;
  x: number;
  y: number;
  /** What was tapped. */
  control: Element | null;
  /** The page has been painted since the tap. */
  isSeen: boolean;
}

let last: Tap | undefined;
const shield = makeShield();

/** Call it once. It is for our own pages: on others, their owners say what a tap does. */
export function refuseSecondTaps(): void {
  window.addEventListener("click", onTap, { capture: true });
}

function onTap(event: MouseEvent): void {
  // Keys and scripts press controls, too.
  if (!event.isTrusted || event.detail === 0) return;
  const { clientX: x, clientY: y, timeStamp: at } = event;
  const control = controlOf(event.target as Element);
  if ((last && control !== last.control && isUnseen(last, event)) || control === shield) {
    event.stopImmediatePropagation();
    event.preventDefault();
    return;
  }
  shield.remove();
  const tap: Tap = { at, x, y, control, isSeen: false };
  last = tap;
  requestAnimationFrame(function look(now) {
    if (last !== tap) return;
    tap.isSeen = true;
    if (controlOf(document.elementFromPoint(x, y)) !== control) cover(tap);
    else if (now - at < PATIENCE) requestAnimationFrame(look);
  });
}

const CONTROLS =
  "a, button, input, select, textarea, label, summary, [role=button], [role=option], [tabindex='0'], [contenteditable]";

/**
 * The whole control, as its picture or words may change under the finger. A tap on a label counts for the field that it
 * names.
 */
function controlOf(element: Element | null): Element | null {
  const control = element?.closest(CONTROLS) ?? element;
  return (control instanceof HTMLLabelElement && control.control) || control;
}

/** A busy phone may hand on the next tap before it has painted what the last one brought. */
const isUnseen = ({ isSeen, at, x, y }: Tap, next: MouseEvent) =>
  !isSeen && next.timeStamp - at < PATIENCE && Math.hypot(next.clientX - x, next.clientY - y) < REACH;

function makeShield(): HTMLElement {
  const element = document.createElement("div");
  element.ariaHidden = "true";
  const size = `${2 * REACH}px`;
  Object.assign(element.style, { position: "fixed", zIndex: "2147483647", width: size, height: size });
  return element;
}

function cover(tap: Tap): void {
  Object.assign(shield.style, { left: `${tap.x - REACH}px`, top: `${tap.y - REACH}px` });
  document.body.append(shield);
  setTimeout(() => last === tap && shield.remove(), QUICK);
}
