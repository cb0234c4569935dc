import { draggable } from "../../platform/gestures/drag";
import { html, ref } from "../../platform/markup";
import { editing } from "./late";
import { VARIABLES } from "./stored/names";

/** A variable of the question: dragged into a text, or tapped to stand at the caret. */
export const variableChip = ({ name }: { name: string }) =>
  html`<button
    type="button"
    class="variable-chip"
    data-variable=${name}
    title="Put ${name} into the text"
    @pointerdown=${keepCaret}
    @keydown=${pressOnly}
    @click=${() => editing()?.insertVariable(name)}
    ${ref((chip) => chip && draggable(chip as HTMLElement, { helper: "clone", scope: VARIABLES }))}
  >
    ${name}
  </button>`;

/** A press would take the caret out of the text. */
const keepCaret = (event: Event) => event.preventDefault();

/** A key inserts the variable at the caret, and doesn't start to drag the chip. */
const pressOnly = (event: Event) => event.stopImmediatePropagation();
