/** Runs `act` once the page shows what has just been drawn: for work that nobody waits for. */
export function afterPaint(act: () => void): void {
  // A page in the background paints nothing.
  if (document.hidden) setTimeout(act);
  else requestAnimationFrame(() => setTimeout(act));
}
