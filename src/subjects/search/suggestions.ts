import type { Suggestion } from "../../components/suggestions/field";
import type { Hint } from "../../content/search";
import { isNearerStart } from "./hits";

/** The concepts of these subjects that go on from what was typed, under the titles by which learners know them. */
export function suggestionsOf(hints: Hint[], term: string, subjects: readonly string[]): Suggestion[] {
  return hints
    .filter(({ encodedID }) => !encodedID || subjects.includes(encodedID.slice(0, 3)))
    .map(({ title, cctitles: [inCollection] = [] }) => {
      const short = (inCollection || title).replace(/ practice$/i, "");
      const isWhole = inCollection && isNearerStart(term, inCollection, title);
      return { title: short, label: isWhole ? inCollection : short };
    });
}

/**
 * Another spelling that the service suggests for a term. Looked up in a `Map`, since a plain record finds
 * "constructor", too.
 */
export function spellingOf(term: string, suggestions: Record<string, string[]> = {}): string | undefined {
  const typed = term.toLowerCase();
  const [spelling] = new Map(Object.entries(suggestions)).get(typed) ?? [];
  return spelling === typed ? undefined : spelling;
}
