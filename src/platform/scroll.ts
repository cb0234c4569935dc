/** Scrolls no further than the element needs to be seen, and without motion for who asks for less. */
export function bringIntoSight(element: Element | null | undefined): void {
  const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
  element?.scrollIntoView({ block: "nearest", inline: "nearest", behavior: isCalm ? "auto" : "smooth" });
}
