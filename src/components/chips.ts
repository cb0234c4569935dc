import { html, nothing } from "../platform/markup";
import "./chips.css";

interface Chips<Item> {
  /** What they are, for screen readers. */
  name: string;
  items: readonly Item[];
  textOf(item: Item): string;
  /** Left out, the chips have no button to remove them. */
  remove?(item: Item): void;
  /** Those that can't be taken away all the same. */
  stays?(item: Item): boolean;
}

/** What was chosen, each with a control that takes it away again. */
export function chips<Item>({ name, items, textOf, remove, stays }: Chips<Item>) {
  const chip = (item: Item) => {
    const takeAway = ({ currentTarget }: Event) => {
      const list = (currentTarget as HTMLElement).closest("ul")!;
      remove!(item);
      // The next chip has moved under the focus; behind the last one there is none.
      if (!list.contains(document.activeElement))
        list.querySelector<HTMLElement>("li:last-child > button")?.focus();
    };
    return html`<li>
      <span dir="auto">${textOf(item)}</span>
      ${
        remove && !stays?.(item)
          ? html`<button type="button" class="icon-button" aria-label="Remove ${textOf(item)}" @click=${takeAway}>
              <span class="icon icon-close"></span>
            </button>`
          : nothing
      }
    </li>`;
  };
  return items.length ? html`<ul class="chips" aria-label=${name}>${items.map(chip)}</ul>` : nothing;
}
