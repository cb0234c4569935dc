import { guard } from "lit-html/directives/guard.js";
import { ref } from "../markup";
import { typeset } from "./math";

/**
 * For an element that holds HTML of authors with formulas: they are drawn as soon as it stands there, and anew
 * when one of the contents that are named here changes.
 *
 *   html`<div ${drawnFormulas(hint)}>${authored(hint)}</div>`
 */
export const drawnFormulas = (...contents: unknown[]) =>
  guard(contents, () => ref((element) => draw(element)));

function draw(element?: Element): void {
  // Without its formulas the text can still be read.
  if (element) queueMicrotask(() => typeset(element).catch(() => {}));
}
