/** Gets the dragged item, and the copy that moves (while dragging) or the target (on a drop). */
export type Handler = (item: HTMLElement, other: HTMLElement) => void;

/** Where the pointer let go. */
export interface DropPoint {
  clientX: number;
  clientY: number;
}

export interface DropSettings {
  /** Selector of the items that the target takes. */
  accept?: string;
  scope?: string;
  /** By keyboard, an item comes to the target as a whole. */
  drop?(item: HTMLElement, target: HTMLElement, point?: DropPoint): void;
}

const targets = new WeakMap<Element, DropSettings>();

/** Makes the element a drop target; once more, and it takes the new settings. */
export function droppable(target: HTMLElement, settings: DropSettings): void {
  targets.set(target, settings);
  target.setAttribute("data-drop-scope", settings.scope ?? "default");
}

/** Every target that would take the item, in the order of the page. */
export function targetsFor(item: HTMLElement, scope = "default"): HTMLElement[] {
  const ofScope = document.querySelectorAll<HTMLElement>(`[data-drop-scope="${CSS.escape(scope)}"]`);
  return [...ofScope].filter((target) => item.matches(targets.get(target)?.accept ?? "*"));
}

export function targetAt(x: number, y: number, item: HTMLElement, scope?: string): HTMLElement | null {
  const takers = new Set<Element>(targetsFor(item, scope));
  return (document.elementsFromPoint(x, y).find((element) => takers.has(element)) as HTMLElement) ?? null;
}

export function dropOn(target: HTMLElement, item: HTMLElement, point?: DropPoint): void {
  targets.get(target)?.drop?.(item, target, point);
}
