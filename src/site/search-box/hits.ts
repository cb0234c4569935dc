import type { Suggestion } from "../../components/suggestions/field";

/** What the site's search knows of a resource. */
export interface SearchHit {
  /** Some resources have none, but a label. */
  title?: string | null;
  /** Other titles of the same resource. */
  cctitles?: string[];
  type: string;
  /** Shown in place of the title. */
  label?: string;
}

export interface SearchSuggestion extends Suggestion {
  /** What is searched for when it is chosen. */
  title: string;
  type: string;
  hasOwnLabel: boolean;
}

const holds = (title: string, term: string) => title.toLowerCase().includes(term.toLowerCase());

/** The first title that has the term in it is the one to show. */
export function suggestionOf({ title, cctitles, type, label }: SearchHit, term: string): SearchSuggestion {
  const titles = [title, ...(cctitles ?? [])].filter((one) => typeof one === "string");
  const shown = titles.find((one) => holds(one, term)) ?? titles[0] ?? label ?? "";
  return { title: shown, label: label || shown, type, hasOwnLabel: Boolean(label) };
}
