import { isCalm } from "../../platform/view/calm";

/** Listens on all elements that a header has of these; a second `init` adds nothing. */
export function listen<Name extends keyof HTMLElementEventMap>(
  selector: string,
  type: Name,
  listener: (this: HTMLElement, event: HTMLElementEventMap[Name]) => void,
): void {
  for (const element of document.querySelectorAll<HTMLElement>(selector))
    element.addEventListener(type, listener);
}

/** The window as the site's document toolkit wraps it. */
interface WrappedWindow {
  on(type: string, listener: () => void): WrappedWindow;
  off(type: string, listener: () => void): WrappedWindow;
}

/** Hears what other scripts of the site trigger on the window: by their toolkit, or as an event of the browser. */
export function listenOnWindow(type: string, listener: () => void): void {
  window.addEventListener(type, listener);
  const { $: toolkit } = globalThis as { $?: (wrapped: Window) => Partial<WrappedWindow> };
  const wrapped = typeof toolkit === "function" ? toolkit(window) : undefined;
  wrapped?.off?.(type, listener).on(type, listener);
}

export const find = (selector: string): HTMLElement | null => document.querySelector<HTMLElement>(selector);

/** Shows or hides an element, whatever the site's style sheet says about it. */
export function show(element: HTMLElement | null, isShown = true): void {
  if (!element) return;
  element.classList.remove("hide", "hide-important");
  element.style.display = isShown ? "" : "none";
  if (isShown && getComputedStyle(element).display === "none") element.style.display = "block";
}

/** Milliseconds. */
const FADE = 1000;

export async function fade(element: HTMLElement | null, isShown: boolean): Promise<void> {
  if (isShown) show(element);
  const opacity = isShown ? [0, 1] : [1, 0];
  await element?.animate({ opacity }, isCalm() ? 0 : FADE).finished;
  if (!isShown) show(element, false);
}
