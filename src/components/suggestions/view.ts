import { html, live, nothing } from "../../platform/markup";
import type { FieldActions, Suggestion, SuggestionField } from "./field";
import { splitAt } from "./split-at";
import "./suggestions.css";

interface Settings {
  id: string;
  /** Where no label on the page names the field. */
  label?: string;
  placeholder?: string;
  /** Before each suggestion. */
  icon?: string;
  /** Runs when the focus leaves the field; without it, the list then closes. */
  onLeave?(): void;
}

/** The input and its list. The form around them is the screen's. */
export function suggestionInput<Item extends Suggestion>(
  { id, label, placeholder, icon, onLeave }: Settings,
  { text, typed, suggestions, marked, isAsking }: SuggestionField<Item>,
  { type, move, pick, close }: FieldActions<Item>,
) {
  const isOpen = suggestions.length > 0;
  const onKey = (event: KeyboardEvent) => {
    // The keys choose among the characters of another script.
    if (event.isComposing) return;
    const step = ({ ArrowDown: 1, ArrowUp: -1 } as const)[event.key];
    if (step) {
      move(step);
      document.querySelector(`#${id}-list > [aria-selected="true"]`)?.scrollIntoView({ block: "nearest" });
    } else if (event.key === "Escape" && isOpen) close();
    else if (event.key === "Enter" && marked >= 0) pick(suggestions[marked]!);
    else {
      if (event.key === "Tab") close();
      return;
    }
    event.preventDefault();
  };
  const suggestion = (item: Item, place: number) =>
    html`<li
      id="${id}-${place}"
      class=${item.title === undefined ? "step" : nothing}
      role="option"
      aria-selected=${place === marked}
      @click=${() => pick(item)}
    >
      ${icon ? html`<span class="icon icon-${icon}"></span>` : nothing}
      <span dir="auto">
        ${splitAt(item.label, typed).map((part, index) => (index % 2 ? html`<b>${part}</b>` : part))}
        ${item.note ? html`<small>${item.note}</small>` : nothing}
      </span>
    </li>`;
  return html`<div class="suggestions">
    <input
      id=${id}
      type="search"
      role="combobox"
      enterkeyhint="search"
      autocomplete="off"
      autocapitalize="off"
      aria-label=${label ?? nothing}
      aria-autocomplete="list"
      aria-expanded=${isOpen}
      aria-controls="${id}-list"
      aria-activedescendant=${marked < 0 ? nothing : `${id}-${marked}`}
      aria-busy=${isAsking}
      placeholder=${placeholder ?? nothing}
      .value=${live(text)}
      @input=${({ target }: Event) => type((target as HTMLInputElement).value)}
      @keydown=${onKey}
      @blur=${onLeave ?? close}
    />
    <ul id="${id}-list" role="listbox" aria-label="Suggestions" ?hidden=${!isOpen} @mousedown=${keepFocus}>
      ${suggestions.map(suggestion)}
    </ul>
  </div>`;
}

/** A press on a suggestion would take the focus from the field, and the list would close before the click. */
const keepFocus = (event: Event) => event.preventDefault();
