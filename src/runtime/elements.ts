import { type Elements, elementsOf } from "./elements-of";
import { scoreBand } from "./score-band";

/** Whether the whole element is on screen. */
export function isElementInViewport(given: Elements): boolean {
  const element = given instanceof Element ? given : elementsOf(given)[0];
  if (!element) return false;
  const { top, left, bottom, right } = element.getBoundingClientRect();
  return top >= 0 && left >= 0 && bottom <= window.innerHeight && right <= window.innerWidth;
}

/** Calls back on every change of the element's size. */
export function onElementHeightChange(given: Elements, callback?: () => void): void {
  const [element] = elementsOf(given);
  if (!element) return;
  const measure = () => `${element.offsetWidth} × ${element.offsetHeight}`;
  let last = measure();
  // The observer also reports the size that it finds at the start.
  new ResizeObserver(() => {
    const size = measure();
    if (size === last) return;
    last = size;
    callback?.();
  }).observe(element, { box: "border-box" });
}

/** Lets the web view fetch pictures before they are needed. */
export function preloadImages(addresses: string[]): void {
  for (const address of addresses) new Image().src = address;
}

/**
 * Fills the ring of a container: an SVG drawing of circles, the one of class `bar` on top. The page's style
 * moves its dash offset slowly, so that it fills from empty to the percent.
 */
export function renderProgress(
  given: Elements,
  percent: number | string,
  settings: { fgColor?: string } = {},
): void {
  for (const container of elementsOf(given)) fillRing(container, percent, settings);
}

function fillRing(container: HTMLElement, percent: number | string, { fgColor }: { fgColor?: string }): void {
  const circles = container.querySelectorAll("circle");
  const circumference = 2 * Math.PI * Number.parseInt(circles[0]?.getAttribute("r") ?? "0", 10);
  const filled = Math.min(100, Math.max(0, Number(percent) || 0));
  for (const circle of circles) circle.style.strokeDasharray = `${circumference}`;

  const bars = container.querySelectorAll<SVGElement>(".bar");
  bars[0]?.setAttribute("transform", "rotate(-90 50 50)");
  for (const bar of bars) {
    bar.style.transition = "none";
    bar.style.strokeDashoffset = `${circumference}`;
  }
  setTimeout(() => {
    for (const bar of bars) {
      bar.classList.remove("hide");
      bar.style.display = "inline";
      bar.style.stroke = fgColor || scoreBand(filled).color;
      // Measured while empty, or the browser would see no change to move through.
      bar.getBoundingClientRect();
      bar.style.transition = "";
      bar.style.strokeDashoffset = `${((100 - filled) / 100) * circumference}`;
    }
  }, 1);
}
