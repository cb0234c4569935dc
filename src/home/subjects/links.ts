import type { UnitConcept } from "../../content/topics";
import { readAddress, withReturnAddress } from "../../runtime/address/page-address";
import { practiceLink, usualPracticeHandle } from "../../runtime/address/practice-links";
import { encodePerma } from "../../runtime/address/test-perma";
import { type FoundConcept, placeParameters } from "../../subjects/search/hits";

/** A search term as addresses hold it, and the app state. */
export const writtenTerm = (term: string): string => encodePerma(term.trim());

/** This page's address without a search. */
const homeAddress = (): string => location.href.split(/[?&]searchVal/)[0]!;

/** Takes the search out of the page's address, so that a reload doesn't open it again. */
export const forgetSearch = () => history.replaceState(history.state, "", homeAddress());

/** The end of a practice's address, which leads back here, and to the search for that term. */
export const wayBack = (term: string): string =>
  withReturnAddress("", `${homeAddress()}?searchVal=${writtenTerm(term)}`);

export const practiceOf = ({ handle, practice }: UnitConcept): string =>
  usualPracticeHandle(practice?.handle || handle);

export function conceptAddress(concept: UnitConcept, way: string): string {
  const named = { branch: concept.subject?.name, handle: practiceOf(concept) };
  return practiceLink("detail", named, { isPageView: true }) + way;
}

export function foundAddress({ handle, concept, place }: FoundConcept, way: string): string {
  const named = { branch: concept.branchInfo?.handle.toLowerCase(), handle: usualPracticeHandle(handle) };
  return practiceLink("detail", named, { isPageView: true, ...placeParameters(place) }) + way;
}

/** The handle of the practice to whose details an address leads. */
export const practiceIn = (address: string): string => readAddress(address).route.split("/").at(-1)!;
