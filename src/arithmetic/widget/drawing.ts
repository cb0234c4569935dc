import { draw } from "../../platform/markup";
import { bringIntoSight } from "../../platform/view/scroll";
import { type Box, focusedBox, key, type Sheet } from "../sheet/sheet";
import { keepFocus, tellNews } from "./listener";
import { type Room, type Sizes, sizesOf, tipEdges, type Widget } from "./state";
import { type Actions, widget } from "./view";

/** Draws the widget into the element, from its state alone. */
export function drawer(element: HTMLElement, actions: Actions): (state: Widget) => void {
  let last: Widget | null = null;
  let sizes: Sizes | null = null;
  let measured = 0;
  const show = (state: Widget) => {
    const { sheet } = state;
    const shown = last?.sheet;
    const hadFocus = element.contains(document.activeElement);
    const keyboard = keyboardWidth(element, state);
    document.documentElement.style.setProperty("--keyboard-width", `${keyboard}px`);
    // Measured only when there is a new width, so that nothing jumps while the learner works.
    if (sheet && !state.isLandscape && measured !== element.clientWidth) {
      measured = element.clientWidth;
      const room = roomFor(element, state, keyboard);
      // Leaves room for TRY ANOTHER, which comes below the sheet.
      const button = state.assisted ? 68 : 0;
      sizes = sizesOf(sheet, { ...room, height: room.height - button });
      if (state.phone) element.style.setProperty("--room", `${room.height}px`);
    }
    draw(widget(state, sizes, actions), element);
    if (sheet && shown) {
      fadeCleared(element, shown, sheet);
      const hasMoved = key(focusedBox(sheet)) !== key(focusedBox(shown));
      if (hasMoved || sheet.getNextFocus !== shown.getNextFocus) showNext(element);
    }
    placeTip(element);
    if (hadFocus) keepFocus(element);
    tellNews(element, last, state);
    last = state;
  };
  return onceInSight(element, show);
}

/** A dialog may hold the exercise ready before it opens: until then there is no room to measure. */
function onceInSight(element: HTMLElement, show: (state: Widget) => void): (state: Widget) => void {
  let latest: Widget;
  const opening = new ResizeObserver(() => {
    if (!hasRoom()) return;
    opening.disconnect();
    show(latest);
  });
  const hasRoom = () => element.clientWidth > 0;
  return (state) => {
    latest = state;
    if (hasRoom()) show(state);
    else opening.observe(element);
  };
}

/** As wide as the widget. In a wide window it is no wider than that is high, or it would leave the sheet no room. */
function keyboardWidth({ clientWidth }: HTMLElement, { phone, hasHeader }: Widget): number {
  return phone && !hasHeader ? Math.min(clientWidth, document.documentElement.clientHeight) : clientWidth;
}

/** The room for the sheet: on a phone, what is left between the message and the keyboard. */
function roomFor(element: HTMLElement, { hasHeader }: Widget, keyboardWidth: number): Room {
  const width = element.clientWidth - 16;
  // A frame around the widget grows with it.
  if (hasHeader) return { width, height: width };
  const top = element.getBoundingClientRect().top + window.scrollY;
  const [message, keyboard] = [93, keyboardWidth / 4];
  return { width, height: document.documentElement.clientHeight - top - message - keyboard - 8 };
}

const slots = [
  ["main", "mainval"],
  ["carry1", "carry1"],
  ["carry2", "carry2"],
  ["carry3", "carry3"],
] as const;

/** Brings what the learner does next into sight. */
function showNext(element: HTMLElement): void {
  bringIntoSight(element.querySelector("#tryanother, .focused, .focused-carry"));
}

/** A digit that is taken back fades. What fades is a copy, so that a new digit may take its place at once. */
function fadeCleared(element: HTMLElement, before: Sheet, after: Sheet): void {
  for (const [id, box] of Object.entries(after.box)) {
    const last: Box | undefined = before.box[id];
    for (const [slot, field] of slots) {
      if (!last?.[field].trim() || box[field]) continue;
      const copy = document.createElement("span");
      copy.className = `${slot} leaving`;
      copy.textContent = last[field];
      copy.addEventListener("animationend", () => copy.remove());
      element.querySelector(`[id="${id}"]`)?.append(copy);
    }
  }
}

function placeTip(element: HTMLElement): void {
  const tip = element.querySelector<HTMLElement>("#tip");
  const cell = tip?.parentElement?.getBoundingClientRect();
  if (!tip || !cell) return;
  const around = element.getBoundingClientRect();
  const left = cell.left - around.left;
  const right = around.right - cell.right;
  const place = (edges: { left: number; right: number }) => {
    tip.style.setProperty("--tip-left", `${edges.left}px`);
    tip.style.setProperty("--tip-right", `${edges.right}px`);
  };
  // First given all the room that there is, to measure the text.
  place({ left: -left, right: -right });
  const textWidth = tip.querySelector("#tiptext")!.getBoundingClientRect().width;
  place(tipEdges({ textWidth, cellWidth: cell.width, left, right }));
}
