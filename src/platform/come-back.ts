/** Whoever goes back may find the page as the browser kept it, with what was true when it was left. */
export function onComeBack(renew: () => void): void {
  window.addEventListener("pageshow", ({ persisted }) => {
    if (persisted) renew();
  });
}

/**
 * The same for whoever comes from another tab or app: a phone keeps a page for days. They may have been away for a moment
 * only, and `renew` mustn't take from them what they were doing.
 */
export function onReappear(renew: (isBack: boolean) => void): void {
  let due: ReturnType<typeof setTimeout> | undefined;
  const look = (isBack: boolean) => {
    if (document.hidden) return;
    // After Back, the browser tells of both, and of Back last.
    clearTimeout(due);
    due = setTimeout(() => renew(isBack));
  };
  document.addEventListener("visibilitychange", () => look(false));
  onComeBack(() => look(true));
}
