import { isFocusLost } from "../../platform/windows/catch-focus";
import { newsFor } from "./news";
import type { Widget } from "./state";

// For learners who work by keyboard and by ear.

const isInSquares = (focused: Element | null) => focused?.closest("#box") != null;

/**
 * In the squares, the focus is on the one that takes the next digit. It also goes there when the button that had it is
 * gone, unless another has come in its place.
 */
export function keepFocus(element: HTMLElement): void {
  const current = element.querySelector<HTMLElement>("#box [tabindex='0']");
  const isLost = isFocusLost();
  const next = isLost ? (element.querySelector<HTMLElement>("#next, #tryanother") ?? current) : current;
  if (isLost || isInSquares(document.activeElement)) next?.focus({ preventScroll: true });
}

/** Milliseconds in which a screen reader notices that the last text is gone, so that it says the same one again. */
const PAUSE = 100;
/** Milliseconds after which the text is gone, so that nobody who reads on through the page meets it twice. */
const SAID = 4000;
let speaking: ReturnType<typeof setTimeout> | undefined;

/** Has a screen reader say what is new, after the name of the square to which the focus has gone. */
export function tellNews(element: HTMLElement, before: Widget | null, now: Widget): void {
  const news = newsFor(before, now, isInSquares(document.activeElement));
  if (!news) return;
  const place = element.querySelector("[role='status']")!;
  const write = (text: string) => {
    place.textContent = text;
  };
  clearTimeout(speaking);
  write("");
  speaking = setTimeout(() => {
    write(news);
    speaking = setTimeout(write, SAID, "");
  }, PAUSE);
}
