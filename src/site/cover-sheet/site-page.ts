import { show } from "../header/elements";

// The dashboard of the site, over which a cover sheet opens.

const named = (name: string) => document.querySelector<HTMLElement>(`#${name}, .${name}`);

/** Gives the page back as it was before the sheet. */
export function restorePage(): void {
  document.getElementById("assessmentFrame")?.remove();
  show(named("dashboard-body-container"));
  show(named("group-assignments"));
  const section = named("active-dashboard-section")?.querySelector<HTMLElement>(".active");
  if (section && innerWidth > 767) section.style.marginTop = "63px";
}

const SLOW = 600;

/** Gives the frame in the sheet the height that its page asks for. */
export function resizeFrame({ height }: { height?: number } = {}): void {
  const frame = document.getElementById("assessmentFrame");
  if (!frame) return;
  frame.style.transition = `height ${SLOW}ms`;
  frame.style.height = `${(height || 350) + 35}px`;
}
