const wide = matchMedia("(min-width: 768px)");

/** The window has room for two lists side by side. */
export const isWide = (): boolean => wide.matches;

/** Tells whether it is wide: now, and whenever that changes. */
export function followWidth(hear: (isWide: boolean) => void): void {
  hear(wide.matches);
  wide.addEventListener("change", () => hear(wide.matches));
}
