import { nothingThere, outcome } from "../../components/outcome";
import { pictures } from "../../components/pictures";
import { html, nothing } from "../../platform/markup";
import { practiceLink } from "../../runtime/address/practice-links";
import { foundList } from "../../subjects/search/found-view";
import { type FoundConcept, placeParameters } from "../../subjects/search/hits";
import type { BrowseState } from "../state";
import { chooseSubjects, find, openPage } from "./actions";
import { searchAddress } from "./address";
import { filterPanel } from "./filter-view";
import { type Found, PAGE_SIZE, pagerOf, type Search } from "./state";
import "./search.css";

/** What was found, beside the subjects to which it can be narrowed. On a phone, those have a screen of their own. */
export function searchView(state: BrowseState, search: Search) {
  if (search.isChoosing && !state.isWide) return filterPanel(search, false);
  return html`<div class="search-columns">
    ${state.isWide ? filterPanel(search, true) : nothing}
    <section class="results">
      ${outcome(search.found, { shape: "rows", repeat: find, show: (found) => results(state, search, found) })}
    </section>
  </div>`;
}

function results(state: BrowseState, search: Search, { concepts, total }: Found) {
  const { term, page, subjects } = search;
  const filters = state.isWide
    ? nothing
    : html`<button type="button" class="button small morvelle" @click=${chooseSubjects}>
        Filters${subjects.length > 0 ? ` (${subjects.length})` : ""}
      </button>`;
  if (concepts.length === 0) {
    return html`<div class="heading"><h1 tabindex="-1">Search Results for "${term}"</h1>${filters}</div>
      ${nothingFound}`;
  }
  const way = searchAddress(search);
  return html`<div class="heading">
      <h1 tabindex="-1">Search Results</h1>
      <p class="soft" role="status">( ${total} results for "${term}" )</p>
      ${filters}
    </div>
    ${foundList(concepts, { scores: state.scores, address: (concept) => practiceOf(concept, way) })}
    ${pager(page, Math.ceil(total / PAGE_SIZE))}`;
}

function practiceOf({ handle, place }: FoundConcept, wayBack: string): string {
  const named = { branch: place.collectionHandle?.toLowerCase(), handle };
  return practiceLink("detail", named, { isPageView: true, ...placeParameters(place) }, wayBack);
}

function pager(page: number, count: number) {
  if (count < 2) return nothing;
  const arrow = (to: number, icon: string, title: string) =>
    html`<button
      type="button"
      class="icon-button"
      title=${title}
      aria-label=${title}
      ?disabled=${to < 1 || to > count}
      @click=${() => openPage(to)}
    >
      <span class="icon icon-${icon}"></span>
    </button>`;
  return html`<nav class="pager" aria-label="Pages">
    ${arrow(page - 1, "back", "Previous page")}
    ${pagerOf(page, count).map((number) =>
      number === null
        ? html`<span>...</span>`
        : html`<button
            type="button"
            class="icon-button"
            aria-current=${number === page ? "page" : nothing}
            @click=${() => openPage(number)}
          >
            ${number}
          </button>`,
    )}
    ${arrow(page + 1, "next", "Next page")}
  </nav>`;
}

const nothingFound = nothingThere({
  picture: pictures.idea,
  title: "Sorry, we did not find what you were searching for.",
  text: html`Here are some suggestions:
    <ul>
      <li>Make sure all words are spelled correctly</li>
      <li>Try different keywords</li>
      <li>Try more general keywords</li>
    </ul>`,
});
