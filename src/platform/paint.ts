/** Runs once the page shows what has just been drawn: for whatever its reader doesn't wait for. */
export function afterPaint(act: () => void): void {
  // A page in the background paints nothing.
  if (document.hidden) setTimeout(act);
  else requestAnimationFrame(() => setTimeout(act));
}
