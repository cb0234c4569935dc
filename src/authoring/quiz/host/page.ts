import { reachable } from "../../../platform/windows";

/** The page that frames the builder, or else the builder's own window; null where it can't be reached. */
const hostWindow = () => reachable(window.parent);

export const hostHref = (): string => hostWindow()?.location.href ?? "";

/** The document of the page around this one; null without one. */
export const hostDocument = (): Document | null =>
  window === window.parent ? null : (hostWindow()?.document ?? null);

const inHost = (selector: string): HTMLElement | null =>
  hostDocument()?.querySelector<HTMLElement>(selector) ?? null;

/**
 * Changes what the browser shows as the address, and nothing else: a reload then opens the same quiz. The address
 * before isn't kept: nobody would follow Back to it, and a reload there would show a quiz as it was.
 */
export function setAddress(address: string, state: unknown = null): void {
  try {
    const { top } = window;
    if (top && top.location.href !== new URL(address, top.location.href).href)
      top.history.replaceState(state, "", address);
  } catch {
    // A host of another origin has an address of its own.
  }
}

/** The host's heading. */
export function showModeTitle(title: string): void {
  const heading = inHost("#mode_title");
  if (heading) heading.textContent = title;
}

const findBackLink = () => inHost("#createworkbookwrapper :is(h1, h2, h3, h4, h5, h6) .js-quiz-back");

export const backLink = (): string => findBackLink()?.getAttribute("href") ?? "";

export const setBackLink = (address: string): void => findBackLink()?.setAttribute("href", address);

export function hideBackButton(): void {
  const wrapper = inHost("#createworkbookwrapper");
  for (const button of wrapper?.querySelectorAll(".back-button") ?? []) button.classList.add("hide");
}
