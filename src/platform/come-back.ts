/** Whoever goes back may find the page as the browser kept it, with what was true when it was left. */
export function onComeBack(renew: () => void): void {
  window.addEventListener("pageshow", ({ persisted }) => {
    if (persisted) renew();
  });
}
