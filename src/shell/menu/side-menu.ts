import { phone } from "../../platform/phone";
import { openLayer } from "../../platform/windows/layers";
import { goRound } from "../../platform/windows/modal";
import { isShown } from "../../platform/windows/shown";
import { addOverlay, hideOverlay, isNoticeShown, overlayState } from "../notices/notices";

/** As long as the style sheet lets the page slide. */
const slideTime = 200;
let hiding: ReturnType<typeof setTimeout> | undefined;

const menu = () => document.getElementById("userInfoMenu");
const overlay = () => document.getElementById("networkErrorModalOverlay");
/** Other screens close the menu by this class too. */
const isOpen = () => document.body.classList.contains("slide-left");

/** The dimmed page behind the menu, hidden until it opens. */
function provideOverlay(): HTMLElement {
  if (overlayState() === "missing") {
    addOverlay();
    overlay()!.classList.add("hide");
  }
  return overlay()!;
}

/** Opens the menu. */
export function bindWelcomeMenu(): void {
  const list = menu();
  if (!list || isOpen()) return;
  clearTimeout(hiding);
  const dimmed = provideOverlay();
  list.classList.remove("hide");
  dimmed.style.opacity = "0";
  dimmed.classList.remove("hide");
  // Both listeners are added again at each opening, which has no effect while they are there.
  dimmed.addEventListener("click", removeNetworkOverlay);
  document.addEventListener("keydown", keepTabInMenu);
  // Measured while closed, or the browser would see no change to move through.
  list.getBoundingClientRect();

  dimmed.style.opacity = "0.5";
  document.body.classList.add("slide-left");
  document.documentElement.classList.add("slide-left", "slide-left-bg");
  if (dimsAfterSlide()) {
    dimmed.classList.remove("reveal-bg");
    setTimeout(() => dimmed.classList.add("reveal-bg"), slideTime);
  }
  openLayer({ isOpen, goBack: removeNetworkOverlay });
  list.focus({ preventScroll: true });
}

/** From iOS 11 on, the backdrop shows once the page has moved aside. */
function dimsAfterSlide(): boolean {
  const device = phone.device();
  return device?.platform === "iOS" && Number.parseInt(device.version, 10) >= 11;
}

/** Closes the menu, unless a notice stands on the same backdrop: the tap is then for the notice. */
function removeNetworkOverlay(): void {
  if (!isOpen() || isNoticeShown()) return;
  document.body.classList.remove("slide-left");
  document.documentElement.classList.remove("slide-left", "slide-left-bg");
  overlay()?.style.setProperty("opacity", "0");
  const focused = document.activeElement;
  if (focused === document.body || menu()?.contains(focused)) shownOpener()?.focus({ preventScroll: true });

  clearTimeout(hiding);
  hiding = setTimeout(() => {
    menu()?.classList.add("hide");
    hideOverlay();
  }, slideTime);
}

function shownOpener(): HTMLElement | undefined {
  const openers = document.querySelectorAll<HTMLElement>(".welcome-menu");
  return [...openers].find(isShown);
}

/** Tab stays inside the open menu. */
function keepTabInMenu(event: KeyboardEvent): void {
  const list = menu();
  if (event.key !== "Tab" || !list || !isOpen() || isNoticeShown() || event.defaultPrevented) return;
  if (!list.contains(document.activeElement)) list.focus({ preventScroll: true });
  goRound(event, list);
}
