/**
 * Scrolls no further than the element needs to be seen, or to its start, and without motion for who asks for less: with
 * the next frame, for which the page is laid out in any case.
 */
export function bringIntoSight(
  element: Element | null | undefined,
  block: "nearest" | "start" = "nearest",
): void {
  const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
  const behavior = isCalm ? "auto" : "smooth";
  requestAnimationFrame(() => element?.scrollIntoView({ block, inline: "nearest", behavior }));
}
