// Our scripts may run on a page of somebody else, with layers of its own.

/** Our own pages have our variables everywhere, those of others inside our elements alone. */
export const isGuest = (): boolean =>
  getComputedStyle(document.documentElement).getPropertyValue("--above-all") === "";

/** The `--depth` from which a dialog and its backdrop lie above what the host page shows in the middle of the window. */
export function depthAboveHost(): number {
  if (!isGuest()) return 0;
  const highest = Math.max(0, ...document.elementsFromPoint(innerWidth / 2, innerHeight / 2).map(layerOf));
  return Math.floor((highest - 899) / 2) + 1;
}

/** Whether the element is in a dialog of the host page that lies over ours, which all have a `--depth`. */
export const isAboveOurs = (element: Element): boolean =>
  isGuest() && getComputedStyle(element).getPropertyValue("--depth") === "" && layerOf(element) >= 900;

/** Of the outermost layer that holds the element: those within lie where it lies. */
function layerOf(element: Element): number {
  let layer = 0;
  for (let around: Element | null = element; around; around = around.parentElement) {
    const { position, zIndex } = getComputedStyle(around);
    if (position !== "static" && zIndex !== "auto") layer = Number(zIndex);
  }
  return layer;
}
