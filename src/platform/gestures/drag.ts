import { carryByKeyboard } from "./drag-keys";
import { dropOn, type Handler, targetAt } from "./drop";

export interface DragSettings {
  /** A copy moves; the item stays in place until a drop target does something with it. */
  helper?: "clone";
  /** Only drop targets of the same scope accept the item. */
  scope?: string;
  zIndex?: number;
  /** The area that the copy can't leave: an element, or a selector of one around the item. */
  containment?: "document" | HTMLElement | (string & {});
  /** Selector of the parts inside the item on which no drag starts. */
  cancel?: string;
  axis?: "x" | "y";
  /** Selector of the part inside the item that starts a drag. One that can have the focus takes the keys, too. */
  handle?: string;
  cursor?: string;
  start?: Handler;
  drag?: Handler;
  stop?: Handler;
}

/** Pixels that a press may stray and still be a tap. */
const TAP = 5;
/** Near the window's edge the page scrolls along, since a finger that drags can't scroll it. */
const EDGE = 48;
/** Pixels a second. */
const SCROLL_SPEED = 720;

const items = new WeakMap<HTMLElement, DragSettings>();
/** The item under a finger or a pressed mouse button. */
let pressedItem: HTMLElement | null = null;

/**
 * Makes the item draggable by mouse, finger and keyboard; once more, and it takes the new settings.
 * With `aria-disabled` "true", on itself or on its handle, the item stays where it is.
 */
export function draggable(item: HTMLElement, settings: DragSettings): void {
  const known = items.has(item);
  items.set(item, settings);
  const grips = settings.handle ? [...item.querySelectorAll<HTMLElement>(settings.handle)] : [item];
  if (item.tabIndex < 0 && !grips.some((grip) => grip.tabIndex >= 0)) item.tabIndex = 0;
  for (const grip of grips)
    Object.assign(grip.style, { touchAction: "none", userSelect: "none", webkitUserSelect: "none" });
  if (known) return;
  item.addEventListener("pointerdown", (event) => press(item, event));
  // The browser's own dragging of pictures and links would take the pointer away.
  item.addEventListener("dragstart", (event) => event.preventDefault());
  // The style that keeps a finger from scrolling has no effect on inline elements, such as words of a text.
  item.addEventListener("touchmove", (event) => pressedItem === item && event.preventDefault(), {
    passive: false,
  });
  item.addEventListener("keydown", (event) => {
    const { handle } = items.get(item)!;
    const pressed = event.target as HTMLElement;
    const isGrip = pressed === item || (handle !== undefined && pressed.matches(handle));
    if (isGrip && !isHeld(item, pressed)) carryByKeyboard(item, items.get(item)!, event);
  });
}

const isHeld = (...elements: Element[]): boolean =>
  elements.some((element) => element.getAttribute("aria-disabled") === "true");

function press(item: HTMLElement, down: PointerEvent): void {
  const settings = items.get(item)!;
  const pressed = down.target as Element;
  if (down.button !== 0 || !down.isPrimary) return;
  const grip = settings.handle ? pressed.closest(settings.handle) : item;
  if (!grip || isHeld(item, grip)) return;
  if (settings.cancel && pressed.closest(settings.cancel)) return;

  pressedItem = item;
  let copy: MovingCopy | null = null;
  const over = new AbortController();
  const listen = (type: "pointermove" | "pointerup" | "pointercancel", act: (event: PointerEvent) => void) =>
    document.addEventListener(type, (event) => event.pointerId === down.pointerId && act(event), {
      signal: over.signal,
    });

  // Safari would begin to select the text around, and more of it with every move.
  document.addEventListener("selectstart", (event) => event.preventDefault(), { signal: over.signal });
  listen("pointermove", (event) => {
    const strayed = Math.hypot(event.clientX - down.clientX, event.clientY - down.clientY);
    if (!copy) {
      if (strayed <= TAP) return;
      copy = new MovingCopy(item, settings, down);
      // Moves over a frame or outside the window still arrive.
      item.setPointerCapture(down.pointerId);
      settings.start?.(item, copy.element);
      scrollAlong(copy, over.signal);
    }
    copy.follow(event);
    markTarget(copy.target(event));
    settings.drag?.(item, copy.element);
  });
  const end = (event: PointerEvent) => {
    over.abort();
    pressedItem = null;
    if (!copy) return;
    const target = event.type === "pointerup" ? copy.target(event) : null;
    copy.remove();
    markTarget(null);
    swallowClick();
    if (target) dropOn(target, item, event);
    settings.stop?.(item, copy.element);
  };
  listen("pointerup", end);
  listen("pointercancel", end);
}

/** Marks the target that would get the item now, for the style sheets. */
function markTarget(target: HTMLElement | null): void {
  const marked = document.querySelector("[data-drop-over]");
  if (marked === target) return;
  marked?.removeAttribute("data-drop-over");
  target?.setAttribute("data-drop-over", "");
}

/** A finger may rest at the edge: the page goes on scrolling until it leaves. */
function scrollAlong(copy: MovingCopy, over: AbortSignal): void {
  let last = performance.now();
  const step = (now: number) => {
    if (over.aborted) return;
    const distance = (SCROLL_SPEED * Math.min(now - last, 100)) / 1000;
    last = now;
    const frame = fittedFrame();
    const view = frame ? window.parent : window;
    const top = frame?.getBoundingClientRect().top ?? 0;
    const y = copy.pointer.clientY + top;
    if (y < EDGE) view.scrollBy(0, -distance);
    else if (y > view.innerHeight - EDGE) view.scrollBy(0, distance);
    // The frame moves below a finger that rests.
    const moved = frame ? top - frame.getBoundingClientRect().top : 0;
    if (moved) copy.follow({ ...copy.pointer, clientY: copy.pointer.clientY + moved });
    requestAnimationFrame(step);
  };
  requestAnimationFrame(step);
}

/** The frame of this page, where it is as high as the page: only the page around it scrolls then. */
function fittedFrame(): Element | null {
  return document.documentElement.scrollHeight > innerHeight ? null : window.frameElement;
}

/** The release of a drag is no click on the item. */
function swallowClick(): void {
  const swallow = (event: Event) => event.stopPropagation();
  window.addEventListener("click", swallow, { capture: true, once: true });
  setTimeout(() => window.removeEventListener("click", swallow, { capture: true }));
}

type Place = Pick<PointerEvent, "clientX" | "clientY">;

/** The picture under the pointer. It stands beside the item, so that the same style rules meet it. */
class MovingCopy {
  readonly element: HTMLElement;
  pointer: Place;
  private readonly home: DOMRect;
  private readonly startX: number;
  private readonly startY: number;

  constructor(
    private readonly item: HTMLElement,
    private readonly settings: DragSettings,
    down: PointerEvent,
  ) {
    this.pointer = { clientX: down.clientX, clientY: down.clientY };
    this.startX = down.clientX;
    this.startY = down.clientY;
    this.home = item.getBoundingClientRect();
    this.element = item.cloneNode(true) as HTMLElement;
    this.element.removeAttribute("id");
    this.element.setAttribute("aria-hidden", "true");
    this.element.setAttribute("data-dragged", "");
    Object.assign(this.element.style, {
      position: "fixed",
      left: "0",
      top: "0",
      width: `${this.home.width}px`,
      height: `${this.home.height}px`,
      margin: "0",
      boxSizing: "border-box",
      pointerEvents: "none",
      transition: "none",
      zIndex: String(settings.zIndex ?? 999),
    });
    item.after(this.element);
    if (settings.cursor) item.style.cursor = settings.cursor;
  }

  follow({ clientX, clientY }: Place): void {
    this.pointer = { clientX, clientY };
    const { home, settings } = this;
    const area = areaOf(this.item, settings.containment ?? "document");
    const left = settings.axis === "y" ? home.left : home.left + clientX - this.startX;
    const top = settings.axis === "x" ? home.top : home.top + clientY - this.startY;
    this.place(
      Math.max(area.left, Math.min(left, area.right - home.width)),
      Math.max(area.top, Math.min(top, area.bottom - home.height)),
    );
  }

  /** Measured, because a dialog that is moved by a transform is the origin of what is fixed inside it. */
  private place(left: number, top: number): void {
    const { style } = this.element;
    const now = this.element.getBoundingClientRect();
    style.left = `${Number.parseFloat(style.left) + left - now.left}px`;
    style.top = `${Number.parseFloat(style.top) + top - now.top}px`;
  }

  /** Under the pointer, else under the middle of the copy, which may have stopped at its area's edge. */
  target({ clientX, clientY }: PointerEvent): HTMLElement | null {
    const { left, top, width, height } = this.element.getBoundingClientRect();
    return (
      targetAt(clientX, clientY, this.item, this.settings.scope) ??
      targetAt(left + width / 2, top + height / 2, this.item, this.settings.scope)
    );
  }

  remove(): void {
    this.element.remove();
    if (this.settings.cursor) this.item.style.cursor = "";
  }
}

function areaOf(item: HTMLElement, containment: HTMLElement | string): DOMRect {
  const element = typeof containment === "string" ? item.closest(containment) : containment;
  if (containment !== "document" && element) return element.getBoundingClientRect();
  const { scrollWidth, scrollHeight } = document.documentElement;
  return new DOMRect(-scrollX, -scrollY, scrollWidth, scrollHeight);
}
