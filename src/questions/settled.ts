import { typeset } from "../platform/formulas/math";

/** Milliseconds to wait at most. After that, the question shows even if parts of it still move. */
const PATIENCE = 2000;
/** The typeface of the app's texts. If it comes late, every line moves. */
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
    // A formula needs other fonts than the text, so all that are loading are awaited.
    hasFormulas ? typeset(text).then(() => document.fonts.ready) : document.fonts.load(FONT, words),
    ...pictures.map((picture) => picture.decode()),
  ]);
  return Promise.race([all, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
}
