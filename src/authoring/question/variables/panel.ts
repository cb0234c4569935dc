import { html, nothing } from "../../../platform/markup";
import { variableChip } from "../../rich-text";
import { refusalAt } from "../kinds/refusal";
import type { Question } from "../state";
import { state } from "../store";
import { removeVariable } from "./actions";
import { openVariableDialog } from "./dialog";
import { MOST_VARIABLES } from "./list";
import "./variables.css";

/** The question's variables, to be put into its texts. */
export const variablesPanel = ({ variables }: Question) => html`<section class="variables-panel">
  <h2>VARIABLES</h2>
  <p class="field-hint">Drag and drop your variables to build your question.</p>
  <ul>
    ${variables.map(
      (variable) => html`<li>
        ${variableChip(variable)}
        <span class="ways">
          <button type="button" class="link-button" aria-label="Edit ${variable.name}" @click=${() => openVariableDialog(variable)}>
            Edit
          </button>
          <button type="button" class="link-button" aria-label="Remove ${variable.name}" @click=${() => removeVariable(variable)}>
            Remove
          </button>
        </span>
        ${refusalAt(variable.id, state())}
      </li>`,
    )}
  </ul>
  ${
    variables.length < MOST_VARIABLES
      ? html`<button
          type="button"
          id="addNewVariable"
          class="button small"
          title="Add new variable"
          @click=${() => openVariableDialog()}
        >
          Add
        </button>`
      : nothing
  }
</section>`;
