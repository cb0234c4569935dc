import { confirmChoice } from "../../../components/confirm-choice";
import { html } from "../../../platform/markup";
import { catchFocus } from "../../../platform/windows/catch-focus";
import { writtenText } from "../../rich-text";
import type { Hint, Question } from "../state";
import { change, state } from "../store";
import { openHintDialog } from "./dialog";
import { withoutHint } from "./list";
import "./hints.css";

/** What learners can ask for, one after the other. */
export const hintList = (question: Question) =>
  html`<ol id="hintContainer" class="hint-list">
      ${question.hints.map((hint) => hintLine(question, hint))}
    </ol>
    <button type="button" id="showHintModal" class="button small morvelle" title="Add hint" @click=${() => openHintDialog()}>
      Add
    </button>`;

function hintLine(question: Question, hint: Hint) {
  const name = hint.id.replace("_", " ");
  return html`<li>
    <div class="text"><small>${name}</small>${writtenText(hint.text, question.variables)}</div>
    <div class="ways">
    <button type="button" class="link-button" aria-label="Edit ${name}" @click=${() => openHintDialog(hint)}>Edit</button>
    <button
      type="button"
      class="link-button"
      aria-label="Remove ${name}"
      @click=${() => removeHint(hint)}
    >
      Remove
    </button>
    </div>
  </li>`;
}

/** Asks first, since the button is easily tapped in place of "Edit" beside it. */
async function removeHint({ id }: Hint): Promise<void> {
  const text = "Are you sure you want to delete this hint?";
  if (!(await confirmChoice({ text }))) return;
  change(withoutHint(state().question, id));
  // The button of the last hint is gone.
  catchFocus(document.getElementById("showHintModal"));
}
