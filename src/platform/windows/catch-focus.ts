import { isShown } from "./shown";

/** Nothing on the page has the focus, or only what will lose it with the next frame: what is hidden or can't be used. */
export function isFocusLost(): boolean {
  const focused = document.activeElement;
  return (
    !focused || focused === document.body || !isShown(focused) || focused.matches(":disabled, [inert] *")
  );
}

/** Gives the focus to an element when it was lost, as where the button that had it is gone. */
export function catchFocus(element: HTMLElement | null | undefined): void {
  if (isFocusLost()) element?.focus({ preventScroll: true });
}
