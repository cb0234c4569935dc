/*
 * Shows pickers for several concepts, grades, standards and a single concept. Two kinds of state
 * run side by side: the pickers' own, which they share and change in parts, and the choices, each
 * in a variable that the picker's own `change` replaces whole.
 */
import { firstPickers, type PickedConcept, type PickersState, pickers } from "../../../src/authoring/pickers";
import { arrangeDialogs } from "../../../src/components/dialog";
import { html } from "../../../src/platform/markup";

export const title = "Pickers of concepts, grades and standards";

/**
 * `pickers` runs once at load, before there is a drawing function. Its `change` therefore calls
 * this variable, which `sample` sets at each drawing.
 */
let redraw = () => {};
let state: PickersState = firstPickers;
let concepts: PickedConcept[] = [{ encodedID: "MAT.ALG.130", title: "Linear Equations" }];
let remedial = "";
let grades = ["0", "8", "20"];
let standards: string[] = [];

/**
 * The state is read through a getter because each change replaces the object. `part` has only the
 * changed fields, so it is spread over the old state. Dialogs are arranged after the drawing, once
 * the document is up to date.
 */
const pick = pickers({
  state: () => state,
  change(part) {
    state = { ...state, ...part };
    redraw();
    arrangeDialogs(document);
  },
});

export function sample(draw: () => void) {
  redraw = draw;
  return html`<div class="card">
    ${pick.concepts({
      id: "sample-concepts",
      label: "Concepts",
      placeholder: "Add concepts",
      concepts,
      isAdmin: false,
      change(chosen) {
        concepts = chosen;
        draw();
      },
    })}
    ${pick.grades({
      id: "sample-grades",
      label: "Grades",
      placeholder: "e.g. 8",
      grades,
      change(chosen) {
        grades = chosen;
        draw();
      },
    })}
    ${pick.standards({
      id: "sample-standards",
      label: "Standards",
      placeholder: "Add standards",
      standards,
      change(chosen) {
        standards = chosen;
        draw();
      },
    })}
    ${pick.concept({
      id: "sample-remedial",
      label: "Concept",
      placeholder: "Add concept",
      encodedID: remedial,
      change(chosen) {
        remedial = chosen;
        draw();
      },
    })}
  </div>`;
}
