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
  let isDue = false;
  let isBack = false;
  const look = () => {
    if (document.hidden || isDue) return;
    isDue = true;
    // After Back, the browser tells of both, one right after the other.
    setTimeout(() => {
      renew(isBack);
      isDue = isBack = false;
    });
  };
  document.addEventListener("visibilitychange", look);
  onComeBack(() => {
    isBack = true;
    look();
  });
}
