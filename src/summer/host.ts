import { isMentor } from "../assessment/roles";
import type { ChallengeMember } from "../content/summer";
import { isWide } from "../platform/width";
import { topAddress } from "../platform/windows";
import { bindForResize, resize, scrollWindow } from "../runtime/frame/frame-size";
import { hostFrame, triggerAFLEvent } from "../shell/host-frame";

/** The page of the web site that frames this one makes it its address. */
export function tellHost(pagePath: string): void {
  triggerAFLEvent({ type: "summerPageChange", pagePath });
}

/** Of the site's page around this one, where there is one. */
export const hostAddress = (): string => topAddress() || location.href;

/** A coach waits for the start as such, whatever part they take themselves. */
export const isCoachesPage = (member: ChallengeMember): boolean =>
  new URL(hostAddress()).pathname.includes("/coach/") &&
  (isMentor(member) || Boolean(member.summerChallenge?.myStudents?.length));

/** Opens a page of the site in place of the one around this. */
export function openOnSite(path: string): void {
  (window.top ?? window).location.assign(path);
}

/** The same where Back shall not lead here again, since this page would lead on at once. */
export function leadSiteTo(path: string): void {
  (window.top ?? window).location.replace(path);
}

/** Another part of the challenge has the page: whoever reads or listens begins at its top. */
export function readFromTop(): void {
  scrollTo(0, 0);
  scrollWindow();
  document.querySelector<HTMLElement>("main h1")?.focus({ preventScroll: true });
}

/** Fits the frame to the page, and what stands around it on the site's page to the window. */
export function followHost(): void {
  const host = hostFrame()?.ownerDocument;
  if (!host) return;
  host.getElementById("smr-loading")?.remove();
  bindForResize();
  new ResizeObserver(() => resize()).observe(document.body);
  arrange(host);
  let { innerWidth } = window;
  window.addEventListener("resize", () => {
    // The frame's own height changes all the time.
    if (innerWidth === window.innerWidth) return;
    innerWidth = window.innerWidth;
    arrange(host);
  });
}

function arrange(host: Document): void {
  const shareBar = host.getElementById("sharePlaneWrapper");
  if (shareBar) {
    shareBar.style.height = isWide() && innerWidth < 1023 ? "39px" : "43px";
    shareBar.style.maxWidth = innerWidth > 1024 ? "80%" : "none";
  }
  const footer = host.getElementById("footer");
  for (const space of host.querySelectorAll<HTMLElement>(".footer-space")) {
    space.style.paddingBottom = `${footer?.offsetHeight ?? 0}px`;
  }
}
