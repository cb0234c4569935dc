import { draw, type html } from "../../platform/markup";
import { goRound, nameByHeading } from "../../platform/modal";

/** What dims the page. The side menu uses it too, and a dialog may bring one more when it is built. */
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

/** Builds a notice at the end of the page, on top of what is there, and gives it the focus. */
export function addNotice(markup: ReturnType<typeof html>): HTMLElement {
  const built = document.createDocumentFragment();
  draw(markup, built);
  const notice = built.querySelector<HTMLElement>(".no-network")!;
  notice.setAttribute("role", "dialog");
  notice.tabIndex = -1;
  nameByHeading(notice);
  notice.addEventListener("keydown", onKey);
  document.body.append(notice);
  takeFocus(notice);
  return notice;
}

export function showNotice(notice: HTMLElement): void {
  showOverlay();
  if (!notice.classList.contains("hide")) return;
  notice.classList.remove("hide");
  document.body.append(notice);
  takeFocus(notice);
}

export function hideNotice(notice: HTMLElement): void {
  notice.classList.add("hide");
  hideOverlay();
  const next = [...notices()].at(-1) ?? before;
  next?.focus({ preventScroll: true });
}

function takeFocus(notice: HTMLElement): void {
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && focused !== document.body && !focused.closest(".no-network")) {
    before = focused;
  }
  notice.ariaModal = String(overlayState() === "shown");
  notice.focus({ preventScroll: true });
}

function onKey(event: KeyboardEvent): void {
  const notice = event.currentTarget as HTMLElement;
  if (event.key === "Escape") {
    // Taken even where nothing can be dismissed: a dialog below would close instead.
    event.preventDefault();
    notice.querySelector<HTMLElement>("#popup_modal_dismiss, .dismissUpdate")?.click();
  }
  // Without the overlay the page can be used beside the notice.
  if (event.key === "Tab" && overlayState() === "shown") goRound(event, notice);
}
