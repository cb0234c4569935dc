import { isForSheet } from "../working";

interface Hearing {
  /** The widget's place on the page. */
  element: HTMLElement;
  /** Whether the sheet can use keys at the moment. */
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
    // Keeps the page from scrolling or going back, and its own shortcuts from leaving the question.
    if (isForSheet(keyCode)) event.stopPropagation();
    if (isArrow || keyCode === 8) event.preventDefault();
    // A key held down is one digit, and not a row of them.
    if (!repeat || isArrow) keyFunction(keyCode);
  };
  document.addEventListener("keydown", take, { capture: true, signal });
}

/** Keys with a modifier, and what is typed elsewhere on the page, such as in a report, aren't for the sheet. */
function isMeantElsewhere(event: KeyboardEvent, element: HTMLElement): boolean {
  if (event.ctrlKey || event.metaKey || event.altKey) return true;
  const others = "input, textarea, select, [contenteditable], dialog, .reveal-modal";
  const place = event.target instanceof Element ? event.target.closest(others) : null;
  // The widget itself may lie in a dialog.
  return place !== null && !place.contains(element);
}
