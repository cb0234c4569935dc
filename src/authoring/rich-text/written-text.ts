import { decodeEscapes } from "../../platform/address";
import { drawFormula } from "../../platform/formula";
import { cleanHtml, filledBy, html } from "../../platform/markup";
import { drawableTex } from "./drawn-pieces";
import { alignedTex, FORMULA_CLASS } from "./names";

/** A stored text as its author knows it from the editor, where it can't be written on. */
export const writtenText = (text: string) =>
  html`<span class="written-text" ${filledBy((place) => show(place, text), text)}></span>`;

function show(place: HTMLElement, text: string): void {
  place.innerHTML = cleanHtml(text);
  for (const formula of place.querySelectorAll<HTMLElement>(`.${FORMULA_CLASS}[data-tex]`)) {
    const tex = decodeEscapes(formula.dataset.tex!);
    formula.setAttribute("data-tex-drawn", tex);
    void drawFormula(formula, drawableTex(alignedTex(tex)), false);
  }
}
