import { draw, type html } from "../../platform/markup";
import { phone } from "../../platform/phone";
import { openLayer } from "../../platform/windows/layers";
import { goRound, nameByHeading } from "../../platform/windows/modal";
import { holdsUnsentAnswers } from "../../runtime/requests/unsent-answers";

/** The overlays that dim the page. The side menu uses them too, and a dialog may bring another when it is built. */
const overlays = () => document.querySelectorAll<HTMLElement>("#networkErrorModalOverlay");
const notices = () => document.querySelectorAll<HTMLElement>(".no-network:not(.hide)");

/** Where the focus was before the first notice took it. */
let before: HTMLElement | null = null;

export function addOverlay(): void {
  const overlay = document.createElement("div");
  overlay.id = "networkErrorModalOverlay";
  overlay.className = "reveal-bg";
  document.body.append(overlay);
}

export function overlayState(): "missing" | "hidden" | "shown" {
  if (overlays().length === 0) return "missing";
  return [...overlays()].every((overlay) => overlay.classList.contains("hide")) ? "hidden" : "shown";
}

export function showOverlay(): void {
  for (const overlay of overlays()) {
    overlay.classList.remove("hide");
    overlay.style.opacity = ""; // the side menu fades it out
  }
}

export function isNoticeShown(): boolean {
  return notices().length > 0;
}

/** Leaves the overlay up while another notice, or the open side menu, stands on it. */
export function hideOverlay(): void {
  if (isNoticeShown()) return;
  const menuIsOpen = document.body.classList.contains("slide-left");
  for (const [index, overlay] of overlays().entries()) {
    overlay.classList.toggle("hide", index > 0 || !menuIsOpen);
  }
}

/** What the back button and Escape do to each notice. */
const waysBack = new WeakMap<HTMLElement, () => void>();

/**
 * Builds a notice at the end of the page, on top of what is there, and gives it the focus. `dismiss` is what
 * the person's "back" does; without it they leave the app.
 */
export function addNotice(
  markup: ReturnType<typeof html>,
  dismiss: (notice: HTMLElement) => void = leaveApp,
): HTMLElement {
  const built = document.createDocumentFragment();
  draw(markup, built);
  const notice = built.querySelector<HTMLElement>(".no-network")!;
  notice.setAttribute("role", "dialog");
  notice.tabIndex = -1;
  nameByHeading(notice);
  notice.addEventListener("keydown", keepTabInNotice);
  waysBack.set(notice, () => dismiss(notice));
  document.body.append(notice);
  comeForward(notice);
  return notice;
}

/** Closes the app, or only the notice while the page below it holds unsent answers. */
function leaveApp(notice: HTMLElement): void {
  if (holdsUnsentAnswers()) hideNotice(notice);
  else phone.exitApp?.();
}

export function showNotice(notice: HTMLElement): void {
  showOverlay();
  if (!notice.classList.contains("hide")) return;
  notice.classList.remove("hide");
  document.body.append(notice);
  comeForward(notice);
}

export function hideNotice(notice: HTMLElement): void {
  notice.classList.add("hide");
  hideOverlay();
  const next = [...notices()].at(-1) ?? before;
  next?.focus({ preventScroll: true });
}

function comeForward(notice: HTMLElement): void {
  openLayer({
    isOpen: () => notice.isConnected && !notice.classList.contains("hide"),
    goBack: waysBack.get(notice)!,
  });
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && focused !== document.body && !focused.closest(".no-network")) {
    before = focused;
  }
  notice.ariaModal = String(overlayState() === "shown");
  notice.focus({ preventScroll: true });
}

function keepTabInNotice(event: KeyboardEvent): void {
  // Without the overlay the page can be used beside the notice.
  if (event.key === "Tab" && overlayState() === "shown") goRound(event, event.currentTarget as HTMLElement);
}
