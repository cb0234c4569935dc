/*
 * Shows a text field, a field of several rows and a select. Each takes its value from a variable
 * outside `sample`, which its callback sets before it redraws. The form stops its own submission,
 * since Enter would otherwise load the page anew and lose the input.
 */
import { field } from "../../../src/components/field";
import { selectField } from "../../../src/components/select";
import { html } from "../../../src/platform/markup";

export const title = "Form fields";

let name = "";
let invitation = "";
/**
 * Holds the complaint back until the name has been left once, so that an untouched form shows no
 * error. From then on each input decides: three spaces still bring the complaint, a single letter
 * removes it.
 */
let isLeft = false;
let kind = "class";

export function sample(redraw: () => void) {
  return html`<form class="card" novalidate @submit=${(event: Event) => event.preventDefault()}>
    ${field({
      id: "sample-group",
      label: "Name of the group",
      hint: "Your learners will see it.",
      value: name,
      complaint: isLeft && !name.trim() ? "Enter a name." : null,
      attributes: { maxlength: 40, autocomplete: "off" },
      onInput(text) {
        name = text;
        redraw();
      },
      onLeave() {
        isLeft = true;
        redraw();
      },
    })}
    ${field({
      id: "sample-invitation",
      label: "Invitation",
      rows: 3,
      value: invitation,
      onInput(text) {
        invitation = text;
        redraw();
      },
    })}
    ${selectField({
      id: "sample-kind",
      label: "Kind of group",
      options: { class: "Class", friends: "Study group" },
      chosen: kind,
      choose(chosen) {
        kind = chosen;
        redraw();
      },
    })}
  </form>`;
}
