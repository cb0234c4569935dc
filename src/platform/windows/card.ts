import { type Layer, openLayer } from "./layers";

/** Opens a card, such as an explanation or a menu, that also closes at the next tap, wherever that falls. */
export function openCard({ isOpen, goBack }: Layer): void {
  const taps = new AbortController();
  const { signal } = taps;
  const close = () => {
    taps.abort();
    goBack();
  };
  // The tap that opens it is still on its way up the page.
  setTimeout(() => {
    // It may have been closed in another way, and this very tap may open it again.
    document.addEventListener("click", () => isOpen() || taps.abort(), { signal, capture: true });
    document.addEventListener("click", () => isOpen() && close(), { signal });
  });
  openLayer({ isOpen, goBack: close });
}
