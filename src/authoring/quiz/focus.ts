/** Gives the focus to an element when it was lost, as where the view that had it is gone. */
export function catchFocus(element: Element | null): void {
  const isLost = !document.activeElement || document.activeElement === document.body;
  if (isLost && element instanceof HTMLElement) element.focus({ preventScroll: true });
}
