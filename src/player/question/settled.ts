import { typeset } from "../../platform/math";

/** Better a question that still moves than none. */
const PATIENCE = 2000;

/**
 * When the text has its formulas, pictures and fonts, so that it stands still from its first moment on.
 * Null when it has them already, as a question that was fetched ahead does.
 */
export function settled(text: HTMLElement): Promise<unknown> | null {
  const pictures = [...text.querySelectorAll("img")].filter((picture) => !picture.complete);
  const hasFormulas = text.textContent.includes("@$");
  if (!hasFormulas && pictures.length === 0 && document.fonts.status === "loaded") return null;
  const all = Promise.allSettled([
    // Their fonts begin to load with the first of them.
    typeset(text).then(() => document.fonts.ready),
    ...pictures.map((picture) => picture.decode()),
  ]);
  return Promise.race([all, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
}
