import { typeset } from "../platform/math";

/** Better a question that still moves than none. */
const PATIENCE = 2000;
/** The typeface of the app's texts: a late one would move every line. */
const FONT = '1em "Figtree Variable"';

/**
 * When the text has its formulas, pictures and fonts, so that it stands still from its first moment on.
 * Null when it has them already, as a question that was fetched ahead does.
 */
export function settled(text: HTMLElement): Promise<unknown> | null {
  const pictures = [...text.querySelectorAll("img")].filter((picture) => !picture.complete);
  const words = text.textContent!;
  const hasFormulas = words.includes("@$");
  if (!hasFormulas && pictures.length === 0 && document.fonts.check(FONT, words)) return null;
  const all = Promise.allSettled([
    // Other letters than its own may be on their way for a formula to come.
    hasFormulas ? typeset(text).then(() => document.fonts.ready) : document.fonts.load(FONT, words),
    ...pictures.map((picture) => picture.decode()),
  ]);
  return Promise.race([all, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
}
