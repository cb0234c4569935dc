import { decodeEscapes } from "../../platform/address";
import { drawFormula } from "../../platform/formula";
import { cleanHtml, filledBy, html } from "../../platform/markup";
import { drawableTex } from "./drawn-pieces";
import { alignedTex, FORMULA_CLASS, VARIABLE_CLASS } from "./names";
import { showVariables } from "./read";

/** A stored text as its author knows it from the editor, where it can't be written on. */
export function writtenText(text: string, variables: readonly { name: string }[]) {
  const names = variables.map(({ name }) => name);
  const fill = filledBy((place) => show(place, text, names), text, names.join());
  return html`<span class="written-text" ${fill}></span>`;
}

function show(place: HTMLElement, text: string, variables: string[]): void {
  place.innerHTML = cleanHtml(text);
  showVariables(place, variables);
  for (const chip of place.querySelectorAll(`input.${VARIABLE_CLASS}`)) {
    const name = document.createElement("span");
    name.className = VARIABLE_CLASS;
    name.textContent = chip.getAttribute("vartext");
    chip.replaceWith(name);
  }
  for (const formula of place.querySelectorAll<HTMLElement>(`.${FORMULA_CLASS}[data-tex]`)) {
    const tex = decodeEscapes(formula.dataset.tex!);
    formula.setAttribute("data-tex-drawn", tex);
    void drawFormula(formula, drawableTex(alignedTex(tex)), false);
  }
}
