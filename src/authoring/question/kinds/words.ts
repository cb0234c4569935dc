import { readingOf } from "../../../questions/reading";

export const DUPLICATE = "Duplicate values are not allowed";

/** What an author takes for the same: "1.0" is 1, and "Paris" is "paris". A formula's Δ is no δ, and $A$ no $a$. */
function sense(html: string): string | number {
  const text = readingOf(html);
  const number = Number(text);
  if (text !== "" && Number.isFinite(number)) return number;
  return text.replace(/(<[^>]*>|\$[a-z]\w*\$)|./gisu, (part, exact) => exact ?? part.toLowerCase());
}

/** The places of those texts that say the same as another one. */
export function repeated(texts: readonly string[]): Set<number> {
  const senses = texts.map(sense);
  return new Set(
    senses.flatMap((one, place) => (senses.filter((other) => other === one).length > 1 ? place : [])),
  );
}
