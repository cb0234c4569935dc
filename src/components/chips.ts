import { html, nothing } from "../platform/markup";
import "./chips.css";

interface Chips<Item> {
  /** What the chips are, for screen readers. */
  name: string;
  items: readonly Item[];
  textOf(item: Item): string;
  /** Left out, the chips have no button to remove them. */
  remove?(item: Item): void;
  /** Whether this item can't be removed, though others can. */
  stays?(item: Item): boolean;
}

/** What was chosen, each with a control that takes it away again. */
export function chips<Item>({ name, items, textOf, remove, stays }: Chips<Item>) {
  const chip = (item: Item) => {
    const takeAway = ({ currentTarget, detail: taps }: MouseEvent) => {
      const list = (currentTarget as HTMLElement).closest("ul")!;
      const field = list.closest(".field");
      remove!(item);
      // The next chip has moved into the place of the removed one and keeps the focus. After the last chip there is
      // none, so the one before gets it.
      if (!list.contains(document.activeElement))
        list.querySelector<HTMLElement>("li:last-child > button")?.focus();
      // Without chips, one goes on where they are chosen. A finger would only open the phone's keyboard.
      if (!list.isConnected && taps === 0) field?.querySelector<HTMLElement>("input, button")?.focus();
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
