import { field } from "../../../components/field";
import type { Editor } from "../editor";
import { openForm } from "./form";

/** The text as it is stored, to be mended by those who read HTML. */
export function editSource(editor: Editor): void {
  let source = editor.html;
  openForm(editor, {
    title: "Source code",
    size: "large",
    fields: () =>
      field({
        id: "textSource",
        label: "HTML",
        value: source,
        rows: 12,
        attributes: { autofocus: true, autocapitalize: "off", spellcheck: "false" },
        onInput(text) {
          source = text;
        },
      }),
    save() {
      editor.rewrite(source);
      return true;
    },
  });
}
