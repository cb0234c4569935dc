export type Listen = (element: Element, listener: (event: Event) => void, signal: AbortSignal) => void;

/** Pixels by which a finger may stray, and milliseconds within which the browser's click follows its touch. */
const tolerance = 5;
const clickDelay = 500;

let lastTap = Number.NEGATIVE_INFINITY;

/**
 * Hears a finger as soon as it leaves, and mouse and keyboard by their click. The click that a browser sends
 * after a touch is no second tap, wherever it lands: by then the menu or its backdrop may lie there. Of a
 * finger that strays further, the browser tells by its click whether it was a tap or a scroll.
 */
export const onTap: Listen = (element, listener, signal) => {
  let start: Touch | undefined;
  const hear = (type: string, heard: (event: Event) => void) =>
    element.addEventListener(type, heard, { signal, passive: type === "touchstart" });

  hear("touchstart", (event) => {
    start = (event as TouchEvent).changedTouches[0];
  });
  hear("touchend", (event) => {
    const end = (event as TouchEvent).changedTouches[0];
    if (start && end && Math.hypot(end.clientX - start.clientX, end.clientY - start.clientY) > tolerance)
      return;
    lastTap = event.timeStamp;
    listener(event);
  });
  hear("click", (event) => {
    if (event.timeStamp - lastTap > clickDelay) listener(event);
  });
};

export const onClick: Listen = (element, listener, signal) =>
  element.addEventListener("click", listener, { signal });
