import { isCalm } from "./calm";

/**
 * Scrolls no further than the element needs to be seen, or to its start, and without motion for whoever asks for less.
 * It waits for the next frame, for which the page is laid out in any case.
 */
export function bringIntoSight(
  element: Element | null | undefined,
  block: "nearest" | "start" = "nearest",
): void {
  const behavior = isCalm() ? "auto" : "smooth";
  requestAnimationFrame(async () => {
    // What unfolds has its size at the end.
    const unfolding =
      element?.getAnimations().filter((animation) => animation instanceof CSSTransition) ?? [];
    if (unfolding.length > 0) await Promise.allSettled(unfolding.map(({ finished }) => finished));
    element?.scrollIntoView({ block, inline: "nearest", behavior });
  });
}
