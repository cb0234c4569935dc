import { isShown } from "../windows/shown";
import { dropOn, type Handler, targetsFor } from "./drop";

interface Carried {
  scope?: string;
  start?: Handler;
  stop?: Handler;
}

/**
 * Enter or the space bar picks the item up and puts it down; meanwhile the arrows and Tab go from one drop
 * target to the next, from the item itself where it is one, and Escape lets go.
 */
export function carryByKeyboard(item: HTMLElement, settings: Carried, pick: KeyboardEvent): void {
  if (pick.key !== "Enter" && pick.key !== " ") return;
  const targets = targetsFor(item, settings.scope).filter(isShown);
  if (targets.length === 0) return;
  pick.preventDefault();
  pick.stopPropagation();

  const grip = pick.target as HTMLElement;
  let at = Math.max(0, targets.indexOf(item));
  let hasMoved = false;
  const over = new AbortController();
  const go = (steps: number) => {
    at = (at + steps + targets.length) % targets.length;
    hasMoved = true;
    const target = targets[at]!;
    if (!target.hasAttribute("tabindex")) target.tabIndex = -1;
    target.focus();
  };
  const wasPressed = grip.getAttribute("aria-pressed");
  const putDown = (target: HTMLElement | null) => {
    over.abort();
    if (wasPressed === null) grip.removeAttribute("aria-pressed");
    else grip.setAttribute("aria-pressed", wasPressed);
    if (target) dropOn(target, item);
    settings.stop?.(item, item);
    // What can't be picked up again has been drawn anew elsewhere, and whoever drew it has taken the focus there.
    if (grip.isConnected && grip.getAttribute("aria-disabled") !== "true") grip.focus();
  };
  const putHere = () => putDown(hasMoved ? targets[at]! : null);
  const keys: Record<string, (event: KeyboardEvent) => void> = {
    ArrowRight: () => go(1),
    ArrowDown: () => go(1),
    ArrowLeft: () => go(-1),
    ArrowUp: () => go(-1),
    Tab: (event) => go(event.shiftKey ? -1 : 1),
    Enter: putHere,
    " ": putHere,
    Escape: () => putDown(null),
  };

  document.addEventListener(
    "keydown",
    (event) => {
      const act = keys[event.key];
      if (!act) return;
      event.preventDefault();
      event.stopPropagation();
      act(event);
    },
    { capture: true, signal: over.signal },
  );
  // Whoever takes the mouse instead has let go.
  document.addEventListener("pointerdown", () => putDown(null), { capture: true, signal: over.signal });

  grip.setAttribute("aria-pressed", "true");
  settings.start?.(item, item);
}
