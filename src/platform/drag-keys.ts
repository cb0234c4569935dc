import { dropOn, type Handler, targetsFor } from "./drop";
import { isShown } from "./shown";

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
  const over = new AbortController();
  const go = (steps: number) => {
    at = (at + steps + targets.length) % targets.length;
    const target = targets[at]!;
    if (!target.hasAttribute("tabindex")) target.tabIndex = -1;
    target.focus();
  };
  const putDown = (target: HTMLElement | null) => {
    over.abort();
    grip.removeAttribute("aria-pressed");
    if (target) dropOn(target, item);
    settings.stop?.(item, item);
    if (grip.isConnected) grip.focus();
  };
  const keys: Record<string, (event: KeyboardEvent) => void> = {
    ArrowRight: () => go(1),
    ArrowDown: () => go(1),
    ArrowLeft: () => go(-1),
    ArrowUp: () => go(-1),
    Tab: (event) => go(event.shiftKey ? -1 : 1),
    Enter: () => putDown(targets[at]!),
    " ": () => putDown(targets[at]!),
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
  go(0);
}
