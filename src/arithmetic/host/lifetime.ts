const TAKEN = "arithmetic-taken";

/** Ends once the widget's element is gone, or another widget begins: a page has one at a time. */
export function lifetimeOf(element: HTMLElement): AbortSignal {
  const gone = new AbortController();
  document.dispatchEvent(new Event(TAKEN));
  document.addEventListener(TAKEN, () => gone.abort(), { signal: gone.signal });
  const observer = new MutationObserver(() => {
    if (!element.isConnected) gone.abort();
  });
  observer.observe(document, { childList: true, subtree: true });
  gone.signal.addEventListener("abort", () => observer.disconnect());
  return gone.signal;
}
