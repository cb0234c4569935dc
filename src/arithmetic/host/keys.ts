import { isForSheet } from "../working";

interface Hearing {
  /** The widget's place on the page. */
  element: HTMLElement;
  /** The sheet has use for a key at the moment. */
  takesKeys(): boolean;
  keyFunction(code: number): void;
  signal: AbortSignal;
}

/** Hears the keys of the whole page, before the page itself does. */
export function hearKeys({ element, takesKeys, keyFunction, signal }: Hearing): void {
  const take = (event: KeyboardEvent) => {
    const { keyCode, repeat } = event;
    if (isMeantElsewhere(event, element) || !takesKeys()) return;
    const isArrow = keyCode >= 37 && keyCode <= 40;
    // Else the page would scroll or go back, and its own keys would lead away from the question.
    if (isForSheet(keyCode)) event.stopPropagation();
    if (isArrow || keyCode === 8) event.preventDefault();
    // A key held down is one digit, and not a row of them.
    if (!repeat || isArrow) keyFunction(keyCode);
  };
  document.addEventListener("keydown", take, { capture: true, signal });
}

/** Whoever writes elsewhere on the page, in a report for example, doesn't mean the sheet. */
function isMeantElsewhere(event: KeyboardEvent, element: HTMLElement): boolean {
  if (event.ctrlKey || event.metaKey || event.altKey) return true;
  const others = "input, textarea, select, [contenteditable], dialog, .reveal-modal";
  const place = event.target instanceof Element ? event.target.closest(others) : null;
  // Some dialogs ask questions of their own.
  return place !== null && !place.contains(element);
}
