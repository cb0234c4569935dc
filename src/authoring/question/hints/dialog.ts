import { confirmChoice } from "../../../components/confirm-choice";
import { draw, html } from "../../../platform/markup";
import { closeModal, openModal } from "../../../platform/windows/modal";
import { makeMovable } from "../../../platform/windows/movable";
import { focusEditor, hasContent, richText, toolbar, variableChip } from "../../rich-text";
import { chooseObject } from "../geometry/actions";
import type { Hint } from "../state";
import { change, state } from "../store";
import { withChangedHint, withNewHint } from "./list";

/** What stands in the open dialog and not yet in the question. */
let unsaved = "";

export const isWritingHint = (): boolean => unsaved !== "";

/** Escape and a phone's Back are pressed too easily to take a text away. */
const LOSS = {
  text: "This hint isn't saved. Are you sure you want to close it?",
};

/** Asks for a new hint, or for changes to one. */
export function openHintDialog(hint?: Hint): void {
  let text = hint?.text ?? "";
  let complaint = "";
  const modal = document.createElement("div");
  modal.id = "hintModal";
  modal.className = "reveal-modal medium hint-dialog";
  const close = () => closeModal(modal);
  const cancel = async () => {
    if (!unsaved || (await confirmChoice(LOSS))) close();
  };

  function keep(): void {
    if (!hasContent(text)) {
      complaint = "Please enter a hint.";
      show();
      focusEditor("hintEditor");
      return;
    }
    const { question } = state();
    close();
    change(hint ? withChangedHint(question, { ...hint, text }) : withNewHint(question, text));
  }

  function show(): void {
    const { question, member } = state();
    draw(
      html`<h2 id="drag-hint">${hint ? "Change hint" : "New hint"}</h2>
        ${toolbar({ isAdmin: member?.isAdmin === true, onGeometry: chooseObject })}
        <div class="variables">${question.variables.map(variableChip)}</div>
        ${richText({
          id: "hintEditor",
          label: "Hint",
          html: text,
          variables: question.variables,
          placeholder: "Add Hint.",
          complaint,
          onInput(html) {
            text = html;
            unsaved = html === (hint?.text ?? "") ? "" : html || " ";
            complaint = "";
            show();
          },
        })}
        <div class="buttons">
          <button type="button" class="button small dusty-grey" data-way-back @click=${cancel}>Cancel</button>
          <button type="button" id="addHint" class="button small" @click=${keep}>${hint ? "Update" : "+ Add"}</button>
        </div>`,
      modal,
    );
  }

  modal.addEventListener("closed", () => {
    unsaved = "";
    // Drawing nothing takes the editor out of the list of open ones.
    draw(html``, modal);
    modal.remove();
  });
  document.body.append(modal);
  show();
  makeMovable(modal);
  openModal(modal, { closeOnBackgroundClick: false });
  focusEditor("hintEditor");
}
