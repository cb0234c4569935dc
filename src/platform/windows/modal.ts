import { catchFocus } from "./catch-focus";
import { depthAboveHost, depthBelowHost, isGuest } from "./host-page";
import { openLayer } from "./layers";
import { isShown } from "./shown";
import "./modal.css";

export interface ModalOptions {
  /** When false, the dialog closes only by its own controls. */
  closeOnBackgroundClick?: boolean;
}

interface OpenModal {
  modal: HTMLElement;
  closeOnBackgroundClick: boolean;
  /** How many lie below; as if there were more where a dialog of the host page is open. */
  depth: number;
  /** Where the focus was, and returns to. */
  before: Element | null;
}

/** The dialogs on screen; the last one lies on top. */
let stack: OpenModal[] = [];
const backdrop = makeBackdrop();

let closesOnBackgroundClick = true;

/** For the dialogs of this page that are opened without a choice of their own. */
export function closeModalsOnBackgroundClick(closes: boolean): void {
  closesOnBackgroundClick = closes;
}

/** Shows the modal, which carries the class `open` until it closes. Fires "open" and "opened" on it. */
export function openModal(
  modal: HTMLElement,
  { closeOnBackgroundClick = closesOnBackgroundClick }: ModalOptions = {},
): void {
  // A page may have removed or hidden a dialog without asking.
  stack = stack.filter((entry) => isOpen(entry.modal));
  if (stack.some((entry) => entry.modal === modal)) {
    keepUp(modal);
    return;
  }

  keepScrollBarsRoom();
  modal.dispatchEvent(new Event("open"));
  const depth = Math.max((stack.at(-1)?.depth ?? 0) + 1, depthAboveHost());
  stack.push({ modal, closeOnBackgroundClick, depth, before: document.activeElement });
  modal.classList.add("open");
  modal.setAttribute("role", "dialog");
  modal.setAttribute("aria-modal", "true");
  modal.tabIndex = -1;
  nameByHeading(modal);
  modal.addEventListener("click", closeByControl);
  if (isGuest()) {
    modal.addEventListener("focusin", keepToItself);
    undoHiding(modal);
    fromOutside.observe(modal, { attributeFilter: ["class", "style"] });
    fromOutside.observe(document.body, { childList: true });
  }
  openLayer({ isOpen: () => isOpen(modal), goBack: () => goBack(modal, closeOnBackgroundClick) });
  arrange();

  modal.focus({ preventScroll: true });
  placeInSight(modal);
  modal.dispatchEvent(new Event("opened"));
}

/** The page has drawn the open dialog anew, perhaps with another heading, and without the control that had the focus. */
function keepUp(modal: HTMLElement): void {
  nameByHeading(modal);
  // The page may know a better place for the focus.
  requestAnimationFrame(() => {
    if (stack.at(-1)?.modal === modal && isOpen(modal)) catchFocus(modal);
  });
}

/** The page doesn't scroll below a dialog. Where its scroll bar took room, that stays free, so that nothing moves. */
function keepScrollBarsRoom(): void {
  const { offsetWidth, style } = document.documentElement;
  style.setProperty("--room-of-bar", innerWidth > offsetWidth ? "stable" : "auto");
}

function isOpen(modal: HTMLElement): boolean {
  return modal.isConnected && modal.classList.contains("open");
}

/** Presses the dialog's own way back where it has one, as its page may listen to it. */
function goBack(modal: HTMLElement, mayClose: boolean): void {
  const control = modal.querySelector<HTMLElement>(".close-reveal-modal, [data-way-back]");
  if (control) control.click();
  else if (mayClose) closeModal(modal);
}

/** Fires "close" and "closed" on the modal, and gives the focus back. */
export function closeModal(modal: HTMLElement): void {
  const closing = stack.find((entry) => entry.modal === modal);
  if (!closing) return;
  stack = stack.filter((entry) => entry !== closing);

  modal.dispatchEvent(new Event("close"));
  const focused = document.activeElement;
  modal.classList.remove("open");
  modal.removeEventListener("click", closeByControl);
  arrange();
  const heldFocus = !focused || focused === document.body || modal.contains(focused);
  if (heldFocus && closing.before instanceof HTMLElement) closing.before.focus({ preventScroll: true });
  modal.dispatchEvent(new Event("closed"));
}

/** For an open dialog that leads to one of the host page's own: those may lie in a lower layer than ours. */
export function layBelowHost(modal: HTMLElement): void {
  const entry = stack.find((one) => one.modal === modal);
  if (!entry) return;
  entry.depth = Math.min(entry.depth, depthBelowHost());
  arrange();
}

/** Dialogs of a host page close all others as they open, ours too, and a page that is drawn anew loses them. */
const fromOutside = new MutationObserver(() => {
  for (const { modal } of stack) if (!isSeen(modal)) closeModal(modal);
});

const isSeen = (modal: HTMLElement) => isShown(modal) && getComputedStyle(modal).visibility !== "hidden";

/** They hide them by their `style`. */
function undoHiding({ style }: HTMLElement): void {
  for (const name of ["display", "visibility", "opacity"]) style.removeProperty(name);
}

/** Pixels of height that a dialog needs to be read. */
const LEAST_ROOM = 400;

/** Tells a framed page which part of it the reader sees, since a frame may be as high as its page. */
export function askWhatIsSeen(tell: (seen: DOMRectReadOnly) => void): void {
  if (window === window.parent) return;
  // Only an observer knows that where the pages around are of other origins.
  const observer = new IntersectionObserver(([seen]) => {
    observer.disconnect();
    tell(seen!.intersectionRect);
  });
  observer.observe(backdrop);
}

/** The dialog opens where the reader looks. */
function placeInSight(modal: HTMLElement): void {
  askWhatIsSeen(({ top, height }) => {
    const room = Math.min(Math.max(height, LEAST_ROOM), innerHeight);
    modal.style.setProperty("--seen-top", `${Math.min(top, innerHeight - room)}px`);
    modal.style.setProperty("--seen-height", `${room}px`);
    modal.scrollIntoView({ block: "nearest" });
  });
}

function makeBackdrop(): HTMLElement {
  const element = document.createElement("div");
  // On host pages, whose own may have the first class, the second one tells that it is ours.
  element.className = "reveal-modal-bg zembra-ui";
  // The click that ends the very touch which opened the dialog must not close it.
  let pressedHere = false;
  element.addEventListener("pointerdown", () => {
    pressedHere = true;
  });
  element.addEventListener("click", () => {
    const top = stack.at(-1);
    if (pressedHere && top?.closeOnBackgroundClick) closeModal(top.modal);
    pressedHere = false;
  });
  return element;
}

/** Puts the backdrop right under the topmost dialog, or away. */
function arrange(): void {
  const listen = stack.length > 0 ? document.addEventListener : document.removeEventListener;
  listen.call(document, "keydown", onKey as EventListener);
  listen.call(document, "focusin", keepFocus as EventListener);

  // A host page may have taken it for its own.
  if (isGuest()) undoHiding(backdrop);
  for (const { modal, depth } of stack) modal.style.setProperty("--depth", `${depth}`);
  backdrop.style.setProperty("--depth", `${stack.at(-1)?.depth ?? 0}`);
  backdrop.classList.toggle("rests", stack.length === 0);
  if (!backdrop.isConnected) document.body.append(backdrop);
}

function closeByControl(event: MouseEvent): void {
  const control = event.target instanceof Element && event.target.closest(".close-reveal-modal");
  if (control) closeModal(event.currentTarget as HTMLElement);
}

/** A dialog of the host page that lies below would take the focus back. */
function keepToItself(event: FocusEvent): void {
  event.stopPropagation();
}

let headings = 0;

/** Screen readers say the heading when the focus arrives. */
export function nameByHeading(modal: HTMLElement): void {
  const named = document.getElementById(modal.getAttribute("aria-labelledby") ?? "");
  if (modal.hasAttribute("aria-label") || named) return;
  const heading = modal.querySelector("h1, h2, h3, h4, h5, h6") ?? modal.querySelector("p");
  if (!heading) return;
  heading.id ||= `dialogHeading${++headings}`;
  modal.setAttribute("aria-labelledby", heading.id);
}

function onKey(event: KeyboardEvent): void {
  const top = stack.at(-1);
  if (top && !event.defaultPrevented && event.key === "Tab") goRound(event, top.modal);
}

const FOCUSABLE =
  "a[href], button, input, select, textarea, iframe, audio[controls], video[controls], summary, [tabindex], [contenteditable='true']";

/** From the last control to the first, and back. */
export function goRound(event: KeyboardEvent, modal: HTMLElement): void {
  const stops = [...modal.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) => element.tabIndex >= 0 && !element.matches(":disabled") && isShown(element),
  );
  const [from, to] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
  const focused = document.activeElement;
  const leaves = !from || focused === from || (event.shiftKey && focused === modal);
  if (!leaves || !modal.contains(focused)) return;
  event.preventDefault();
  (to ?? modal).focus();
}

/** What the backdrop covers can't take the focus; a message that lies above the dialog can. */
function keepFocus(event: FocusEvent): void {
  const top = stack.at(-1);
  const target = event.target as Element;
  if (!top || top.modal.contains(target)) return;
  const { left, top: upper, width, height } = target.getBoundingClientRect();
  const seen = document.elementFromPoint(left + width / 2, upper + height / 2);
  if (!seen || seen === backdrop || top.modal.contains(seen)) top.modal.focus({ preventScroll: true });
}
