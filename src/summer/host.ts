import { isMentor } from "../assessment/member/roles";
import type { ChallengeMember } from "../content/summer";
import { isWide } from "../platform/view/width";
import { topAddress } from "../platform/windows";
import { bindForResize, resize, scrollWindow } from "../runtime/frame/frame-size";
import { hostFrame, triggerAFLEvent } from "../shell/host-frame";

/** Tells the site's page around this one which address to show. */
export function tellHost(pagePath: string): void {
  triggerAFLEvent({ type: "summerPageChange", pagePath });
}

/** The address of the site's page around this one, or else of this page. */
export const hostAddress = (): string => topAddress() || location.href;

/** Whether a coach waits here for the challenge to begin. Coaches who take part themselves do so, too. */
export const isCoachesPage = (member: ChallengeMember): boolean =>
  new URL(hostAddress()).pathname.includes("/coach/") &&
  (isMentor(member) || Boolean(member.summerChallenge?.myStudents?.length));

/** Opens a page of the site in the whole window. */
export function openOnSite(path: string): void {
  (window.top ?? window).location.assign(path);
}

/** Does the same without an entry in the history: Back would lead here, and this page on again. */
export function leadSiteTo(path: string): void {
  (window.top ?? window).location.replace(path);
}

/** Scrolls to the top. On the site, this page is as high as its content, and only the page around it scrolls. */
export function scrollToTop(): void {
  scrollTo(0, 0);
  scrollWindow();
}

/** Scrolls to the top and moves the focus there, after another part of the challenge has opened. */
export function readFromTop(): void {
  scrollToTop();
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
    // Only the width counts, since this code changes the frame's height itself.
    if (innerWidth === window.innerWidth) return;
    innerWidth = window.innerWidth;
    arrange(host);
  });
}

/** Shows or hides the bar with which visitors share the site's page around this one. */
export function showShareBar(isShown: boolean): void {
  const shareBar = hostFrame()?.ownerDocument.getElementById("sharePlaneWrapper");
  if (shareBar) shareBar.style.display = isShown ? "" : "none";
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
