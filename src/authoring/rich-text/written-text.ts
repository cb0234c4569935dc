import { decodeEscapes } from "../../platform/address";
import { loadLate } from "../../platform/late-code";
import { cleanHtml, filledBy, html } from "../../platform/markup";
import { alignedTex, drawableTex, FORMULA_CLASS, VARIABLE_CLASS } from "./stored/names";
import { showVariables } from "./stored/variable-references";

/** A stored text as its author knows it from the editor, where it can't be written on. */
export function writtenText(text: string, variables: readonly { name: string }[]) {
  const names = variables.map(({ name }) => name);
  const fill = filledBy((place) => show(place, text, names), text, names.join());
  return html`<span class="written-text" ${fill}></span>`;
}

/** Fills the element with it. */
export function show(place: HTMLElement, text: string, variables: string[]): void {
  place.innerHTML = cleanHtml(text);
  for (const link of place.querySelectorAll("a")) link.tabIndex = -1;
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
    formula.dir = "ltr";
    // Until its engine has loaded, the text can be read without it.
    loadLate(() => import("../../platform/formulas/formula")).then(
      ({ drawFormula }) => drawFormula(formula, drawableTex(alignedTex(tex)), false),
      () => {},
    );
  }
}
