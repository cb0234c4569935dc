import type { SuggestionField } from "../../components/suggestions/field";
import { splitAt } from "../../components/suggestions/split-at";
import { html } from "../../platform/markup";
import type { ResourceTypes } from "../resource-types/types";
import type { SearchSuggestion } from "./hits";

interface Rest {
  /** They know the icons. Null while they aren't there. */
  types: ResourceTypes | null;
  choose(suggestion: SearchSuggestion): void;
  /** The pointer has come to it. */
  mark(place: number): void;
}

export const LIST = "site-search-list";

export function suggestionList(
  { suggestions, marked, typed }: SuggestionField<SearchSuggestion>,
  { types, choose, mark }: Rest,
) {
  return suggestions.map(
    (suggestion, place) => html`<li
      id="${LIST}-${place}"
      class="autocomplete-list ${place === marked ? "li-focus li-active-class" : ""}"
      role="option"
      aria-selected=${place === marked}
      @pointermove=${() => place !== marked && mark(place)}
      @click=${() => choose(suggestion)}
    >
      <span class="autocomplete-link ${iconOf(suggestion.type, types)}" dir="auto">${labelOf(suggestion, typed)}</span>
    </li>`,
  );
}

function iconOf(type: string, types: ResourceTypes | null): string {
  if (type === "book" || type === "tebook") return "icon-book";
  return types?.getModalityIcon(types.getModalityType(type) ?? "") ?? "icon-lightbulb";
}

/** A title is marked wherever the term stands in it, a label of its own only at its beginning. */
function labelOf({ label, hasOwnLabel }: SearchSuggestion, typed: string) {
  if (!hasOwnLabel)
    return splitAt(label, typed).map((part, index) => (index % 2 ? html`<strong>${part}</strong>` : part));
  if (!typed || !label.startsWith(typed)) return label;
  return html`<b class="typed">${typed}</b>${label.slice(typed.length)}`;
}
