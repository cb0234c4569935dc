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

/** The `--depth` up to which a dialog lies below those that the host page opens with its own widget kit. */
export function depthBelowHost(): number {
  const probe = document.createElement("div");
  probe.className = "reveal-modal";
  document.body.append(probe);
  const layer = Number(getComputedStyle(probe).zIndex);
  probe.remove();
  // Right under their dialogs lies their backdrop.
  return Number.isNaN(layer) ? Number.POSITIVE_INFINITY : Math.floor((layer - 902) / 2);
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
