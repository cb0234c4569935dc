/** A window around this page; null where it is of another site, which lets nobody read it. */
export function reachable(around: Window | null): (Window & typeof globalThis) | null {
  try {
    return around?.location.href ? (around as Window & typeof globalThis) : null;
  } catch {
    return null;
  }
}

/** What the browser shows as its address; "" where a page of another site frames this one. */
export const topAddress = (): string => reachable(window.top)?.location.href ?? "";
