import type { SuggestionField } from "../../components/suggestions/field";
import { suggestionInput } from "../../components/suggestions/view";
import { html } from "../../platform/markup";
import type { SearchActions } from "./field";
import "./search.css";

/** `onLeave` is for a screen that closes the suggestions itself; else they close when the focus leaves the field. */
export function searchFieldView(
  field: SuggestionField,
  actions: SearchActions,
  placeholder: string,
  onLeave?: () => void,
) {
  const onSubmit = (event: Event) => {
    event.preventDefault();
    // Closes a phone's keyboard, which would cover the results.
    (document.activeElement as HTMLElement | null)?.blur();
    actions.submit();
  };
  const settings = {
    id: "assignment-search-input",
    label: "Search for a topic",
    placeholder,
    icon: "search",
    onLeave,
  };
  return html`<form id="searchForm" class="search-field" role="search" @submit=${onSubmit}>
    ${suggestionInput(settings, field, actions)}
    <button class="icon-button" aria-label="Search">
      <span class=${field.isAsking ? "loader" : "icon icon-search"}></span>
    </button>
  </form>`;
}
