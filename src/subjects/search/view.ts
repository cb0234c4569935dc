import { html, live, nothing } from "../../platform/markup";
import type { FieldActions, SearchField } from "./field";
import { type Suggestion, splitAt } from "./suggestions";
import "./search.css";

export function searchFieldView(
  { text, typed, suggestions, marked, isAsking }: SearchField,
  { type, move, pick, submit, close }: FieldActions,
  placeholder: string,
) {
  const isOpen = suggestions.length > 0;
  const onKey = (event: KeyboardEvent) => {
    const step = ({ ArrowDown: 1, ArrowUp: -1 } as const)[event.key];
    if (step) move(step);
    else if (event.key === "Escape" && isOpen) close();
    else {
      if (event.key === "Tab") close();
      return;
    }
    event.preventDefault();
  };
  const onSubmit = (event: Event) => {
    event.preventDefault();
    // The keys of a phone would lie over what is found.
    (document.activeElement as HTMLElement | null)?.blur();
    submit();
  };
  const suggestion = (hint: Suggestion, place: number) =>
    html`<li
      id="suggestion-${place}"
      role="option"
      aria-selected=${place === marked}
      @click=${() => pick(hint)}
    >
      <span class="icon icon-search"></span>
      <span>${splitAt(hint.label, typed).map((part, index) => (index % 2 ? html`<b>${part}</b>` : part))}</span>
    </li>`;
  return html`<form id="searchForm" class="search-field" role="search" @submit=${onSubmit}>
    <input
      id="assignment-search-input"
      type="search"
      role="combobox"
      enterkeyhint="search"
      autocomplete="off"
      autocapitalize="off"
      aria-label="Search for a topic"
      aria-autocomplete="list"
      aria-expanded=${isOpen}
      aria-controls="suggestions"
      aria-activedescendant=${marked < 0 ? nothing : `suggestion-${marked}`}
      placeholder=${placeholder}
      .value=${live(text)}
      @input=${({ target }: Event) => type((target as HTMLInputElement).value)}
      @keydown=${onKey}
    />
    <button class="icon-button" aria-label="Search">
      <span class=${isAsking ? "loader" : "icon icon-search"}></span>
    </button>
    <ul id="suggestions" role="listbox" aria-label="Suggestions" ?hidden=${!isOpen}>
      ${suggestions.map(suggestion)}
    </ul>
  </form>`;
}
