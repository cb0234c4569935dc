import { outcomeOf } from "../../components/outcome";
import { emptyField } from "../../components/suggestions/field";
import { type Search as Question, searchLms } from "../../content/search";
import { latest } from "../../platform/latest";
import { appLocalStorage } from "../../shell/app-state";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { artifactsOf } from "../../subjects/search/artifacts";
import { searchField } from "../../subjects/search/field";
import { type FoundConcept, foundConcepts } from "../../subjects/search/hits";
import { spellingOf } from "../../subjects/search/suggestions";
import { showScores } from "./concepts";
import { forgetSearch, writtenTerm } from "./links";
import type { Search } from "./state";
import { state, update } from "./store";

const ask = latest();

/** Lays the search over what is on show; with a term, it looks for that at once. */
export async function openSearch(text = ""): Promise<void> {
  update({ search: { ...emptyField, text, term: null, found: "waiting" } });
  if (text) await find();
  else document.getElementById("assignment-search-input")?.focus();
}

/** Closes the search, so that what lay below it shows again. */
export function closeSearch(): void {
  field.close();
  ask();
  update({ search: null });
  appLocalStorage.setItem("searchTerm", "");
  forgetSearch();
  document.querySelector<HTMLElement>(".search-opener")?.focus({ preventScroll: true });
  // The scores below the search may not have been asked for yet.
  void showScores();
}

function change(part: Partial<Search>): void {
  const { search } = state();
  // Results that come after the search was closed are dropped.
  if (search) update({ search: { ...search, ...part } });
}

export const field = searchField({ field: () => state().search ?? emptyField, change, search: find });

/** Looks for the words in the field. */
export async function find(): Promise<void> {
  const isLatest = ask();
  const term = state().search!.text.trim();
  change({ term, found: "waiting" });
  // The focus leaves the field, so that a phone's keyboard doesn't cover the results.
  document.querySelector<HTMLElement>(".found")?.focus({ preventScroll: true });
  if (!term) return;
  appLocalStorage.setItem("searchTerm", writtenTerm(term));
  const found = await outcomeOf(practicesFor(term));
  if (!isLatest()) return;
  logScreenViewEventForApp(`Search/${term}`);
  change({ found });
  await showScores();
}

/** Where the words find nothing, the service may know how they are spelled. */
async function practicesFor(term: string): Promise<FoundConcept[]> {
  const { result, suggestions } = await artifacts({ value: term, zembraonly: true });
  const concepts = foundConcepts(result, term);
  const spelling = spellingOf(term, suggestions);
  if (concepts.length > 0 || !spelling) return concepts;
  return foundConcepts((await artifacts({ value: spelling })).result, spelling);
}

const artifacts = (question: Question) =>
  artifactsOf(searchLms({ ...question, artifactType: "asmtpractice" }));
