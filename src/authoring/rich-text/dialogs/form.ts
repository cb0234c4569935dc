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
  /** "Done" is out of reach for a moment. */
  isBusy?(): boolean;
  size?: "small" | "medium" | "large";
}

/** A dialog with fields, whose "Done" changes the text. */
export function openForm(editor: Editor, { title, fields, save, otherButton, isBusy, size }: Form) {
  const content = (close: () => void, redraw: () => void) => {
    const submit = (event: Event) => {
      event.preventDefault();
      if (save()) close();
      else redraw();
    };
    return html`<h2>${title}</h2>
      <form @submit=${submit}>
        ${fields(redraw)}
        <div class="buttons">
          <button type="button" class="button small dusty-grey" data-way-back @click=${close}>Cancel</button>
          ${otherButton?.(close) ?? nothing}
          <button class="button small" ?disabled=${isBusy?.() ?? false}>Done</button>
        </div>
      </form>`;
  };
  return openDialog(editor, content, size);
}
