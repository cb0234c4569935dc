import { readAddress, writeAddress } from "../../runtime/address/page-address";
import type { SearchEntry } from "./state";

type Search = Pick<SearchEntry, "term" | "page" | "subjects">;

/**
 * Where a practice that was found leads back to. The page's own address doesn't tell of the search, which is kept
 * with the entry in the browser's history.
 */
export function searchAddress({ term, page, subjects }: Search, here = new URL(location.href)): string {
  const parameters = { searchVal: term, searchPage: page, searchIn: subjects.join(",") };
  return [writeAddress(here.origin + here.pathname, { parameters }), here.search.slice(1)]
    .filter(Boolean)
    .join("&");
}

/** Undefined where the address leads to no search. */
export function searchAt(address: string): Search | undefined {
  const { searchVal: term, searchPage, searchIn } = readAddress(address).parameters;
  return term
    ? { term, page: Number(searchPage) || 1, subjects: searchIn?.split(",").filter(Boolean) ?? [] }
    : undefined;
}
