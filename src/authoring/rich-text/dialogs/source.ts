import { field } from "../../../components/field";
import { html } from "../../../platform/markup";
import type { Editor } from "../editor";
import { openDialog } from "./open";

/** The text as it is stored, to be mended by those who read HTML. */
export function editSource(editor: Editor): void {
  let source = editor.html;
  const save = (close: () => void) => (event: Event) => {
    event.preventDefault();
    editor.rewrite(source);
    close();
  };
  openDialog(
    editor,
    (close) => html`<h2>Source code</h2>
      <form @submit=${save(close)}>
        ${field({
          id: "textSource",
          label: "HTML",
          value: source,
          rows: 12,
          attributes: { autofocus: true, autocapitalize: "off", spellcheck: "false" },
          onInput(text) {
            source = text;
          },
        })}
        <div class="buttons">
          <button type="button" class="button small dusty-grey" data-way-back @click=${close}>Cancel</button>
          <button class="button small">Done</button>
        </div>
      </form>`,
    "large",
  );
}
