/**
 * Scrolls no further than the element needs to be seen, and without motion for who asks for less: with the next frame,
 * for which the page is laid out in any case.
 */
export function bringIntoSight(element: Element | null | undefined): void {
  const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
  const behavior = isCalm ? "auto" : "smooth";
  requestAnimationFrame(() => element?.scrollIntoView({ block: "nearest", inline: "nearest", behavior }));
}
