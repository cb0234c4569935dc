import { draggable } from "../platform/gestures/drag";
import { droppable } from "../platform/gestures/drop";
import { filledBy, html, nothing } from "../platform/markup";
import { repeat } from "../platform/repeat";
import "./sorted-list.css";

interface SortedList<Item> {
  /** Unique on the page, so that no row is dropped into another list. */
  id: string;
  /** What is put in order, for screen readers. */
  name: string;
  items: readonly Item[];
  idOf(item: Item): unknown;
  /** What a screen reader calls the item. */
  textOf(item: Item): string;
  row(item: Item, place: number): unknown;
  /** What the row is held by looks like, in place of the dots. */
  grip?(item: Item, place: number): unknown;
  /** Whether the row can't be moved for now. */
  isHeld?(item: Item): boolean;
  /** The screen puts the item at its new place in its state, as `withMoved` does. */
  move(from: number, to: number): void;
}

/** Rows that a mouse, a finger or the keyboard puts in order by their grips. */
export function sortedList<Item>(list: SortedList<Item>) {
  const { id, name, items, idOf, textOf, row, grip, isHeld, move } = list;
  const put = ({ currentTarget, detail: [from, to] }: CustomEvent<[number, number]>) => {
    const text = textOf(items[from]!);
    move(from, to);
    const news = (currentTarget as HTMLElement).nextElementSibling!;
    news.textContent = `${text}: now ${to + 1} of ${items.length}`;
  };
  const line = (item: Item, place: number) => {
    const held = isHeld?.(item) || nothing;
    return html`<li ${filledBy((line) => makeSortable(line, id), id)}>
      <button type="button" class="grip" aria-label="Move ${textOf(item)}" aria-disabled=${held}>
        ${grip ? grip(item, place) : html`<span class="icon icon-grip"></span>`}
      </button>
      <div>${row(item, place)}</div>
    </li>`;
  };
  return html`<ol id=${id} class="sorted-list" aria-label=${name} @put=${put}>${repeat(items, idOf, line)}</ol>
    <p class="unseen" role="status"></p>`;
}

/** The items with one of them at another place. */
export function withMoved<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const moved = items.filter((_, place) => place !== from);
  moved.splice(to, 0, items[from]!);
  return moved;
}

function makeSortable(line: HTMLElement, scope: string): void {
  draggable(line, { helper: "clone", axis: "y", scope, handle: ".grip" });
  droppable(line, { scope, drop: putInPlace });
}

/** The item is to stand where the other one stands now. */
function putInPlace(line: HTMLElement, target: HTMLElement): void {
  if (line === target) return;
  const list = line.parentElement!;
  const lines = [...list.children].filter((child) => !child.hasAttribute("data-dragged"));
  list.dispatchEvent(new CustomEvent("put", { detail: [line, target].map((one) => lines.indexOf(one)) }));
}
