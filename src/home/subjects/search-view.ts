import { nothingThere, outcome, payloadOf } from "../../components/outcome";
import { pictures } from "../../components/pictures";
import { html, nothing } from "../../platform/markup";
import { foundList } from "../../subjects/search/found-view";
import { searchFieldView } from "../../subjects/search/view";
import { rememberPractice } from "./actions";
import { foundAddress, wayBack } from "./links";
import { closeSearch, field, find, openSearch } from "./search";
import type { Search, SubjectsState } from "./state";

const example = "Search for a topic. For example: Photosynthesis";

export const searchOpener = html`<button type="button" class="search-opener" @click=${() => openSearch()}>
  <span class="icon icon-search"></span>Search for a topic
</button>`;

export function searchView(state: SubjectsState, search: Search) {
  const isNarrow = matchMedia("(max-width: 475px)").matches;
  const areSuggestionsOpen = search.suggestions.length > 0;
  return html`<h1 class="unseen">Search</h1>
    <div class="search-bar">
      ${searchFieldView(search, field, isNarrow ? "Search for a topic" : example, stayOpen)}
      <button type="button" class="link-button" @click=${closeSearch}>Cancel</button>
    </div>
    <p class="unseen" role="status">${resultCount(search)}</p>
    <div
      class="found ${areSuggestionsOpen ? "blurred" : ""}"
      role="group"
      aria-label="Results"
      tabindex="-1"
      @click=${{ capture: true, handleEvent: areSuggestionsOpen ? closeSuggestions : () => {} }}
    >
      ${found(state, search)}
    </div>`;
}

function resultCount({ term, found }: Search): string {
  const count = term ? payloadOf(found)?.length : 0;
  return count ? `${count} results` : "";
}

/** The suggestions wait for `closeSuggestions`, which decides what the tap that closes them may do. */
const stayOpen = () => {};

/** Closes the suggestions. The tap doesn't reach what lies below them. */
function closeSuggestions(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
  field.close();
}

function found({ scores }: SubjectsState, { term, found }: Search) {
  if (term === null) return nothing;
  if (term === "") return html`<p class="soft text-center">Please enter keywords.</p>`;
  return outcome(found, {
    shape: "rows",
    repeat: find,
    show(concepts) {
      if (concepts.length === 0) return nothingFound;
      const way = wayBack(term);
      return foundList(concepts, {
        scores,
        address: (concept) => foundAddress(concept, way),
        leave: rememberPractice,
      });
    },
  });
}

const nothingFound = nothingThere({
  picture: pictures.idea,
  title: "We couldn't find what you are looking for.",
  text: html`Some suggestions:
    <ul>
      <li>Make sure all words are spelled correctly.</li>
      <li>Try different keywords.</li>
      <li>Try more general keywords.</li>
    </ul>`,
});
