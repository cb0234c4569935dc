import { confirmChoice } from "../../../components/confirm-choice";
import { html, nothing } from "../../../platform/markup";
import type { Editor } from "../editor";
import { openDialog } from "./open";

interface Form {
  title: string;
  fields(redraw: () => void): unknown;
  /** Changes the text of the editor. False while something is missing: the fields say what. */
  save(): boolean;
  /** One more button, between "Cancel" and "Done". */
  otherButton?(close: () => void): unknown;
  /** While this is true, "Done" is disabled. */
  isBusy?(): boolean;
  size?: "small" | "medium" | "large";
}

/** A dialog with fields, whose "Done" changes the text. */
export function openForm(editor: Editor, { title, fields, save, otherButton, isBusy, size }: Form) {
  const content = (close: () => void, redraw: () => void) => {
    const cancel = async () => {
      if (typedIn(modal) === atFirst || (await confirmChoice(LOSS))) close();
    };
    const submit = (event: Event) => {
      event.preventDefault();
      if (save()) close();
      else redraw();
    };
    return html`<h2>${title}</h2>
      <form @submit=${submit}>
        ${fields(redraw)}
        <div class="buttons">
          <button type="button" class="button small dusty-grey" data-way-back @click=${cancel}>Cancel</button>
          ${otherButton?.(close) ?? nothing}
          <button class="button small" ?disabled=${isBusy?.() ?? false}>Done</button>
        </div>
      </form>`;
  };
  const { modal, redraw } = openDialog(editor, content, size);
  const atFirst = typedIn(modal);
  return { modal, redraw };
}

/** Escape and a phone's Back are pressed too easily to take away what was typed. */
const LOSS = { text: "What you entered here isn't in your text yet. Are you sure you want to close it?" };

const typedIn = (modal: HTMLElement): string =>
  JSON.stringify(
    [...modal.querySelectorAll<HTMLInputElement>("input:not([type=file]), select, textarea")].map(
      ({ value, checked }) => [value, checked],
    ),
  );
