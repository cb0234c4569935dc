import { inert } from "../../../platform/markup";

export const DUPLICATE = "Duplicate values are not allowed";

/** What an author takes for the same: "1.0" is 1, and "Paris" is "paris". */
function sense(html: string): string | number {
  const isMarkup = /<(audio|video|img|object|embed|iframe|li|table|blockquote|hr|span|div)/i.test(html);
  const text = (isMarkup ? html : inert(html).textContent!).trim();
  const number = Number(text);
  return text !== "" && Number.isFinite(number) ? number : text.toLowerCase();
}

/** The places of those texts that say the same as another one. */
export function repeated(texts: readonly string[]): Set<number> {
  const senses = texts.map(sense);
  return new Set(
    senses.flatMap((one, place) => (senses.filter((other) => other === one).length > 1 ? place : [])),
  );
}
