/*
 * Edits the address and the words of a link in one form. The link around the caret, or else the
 * selection, fixes the range when the dialog opens, and saving and removing both work on that
 * range. Saving makes a single transaction, so one undo takes back words and address together.
 */
import { field } from "../../../components/field";
import { html, nothing } from "../../../platform/markup";
import type { Editor } from "../editor";
import { linkAround } from "../link-around";
import { marksOf, schema } from "../stored/schema";
import { linkAddress } from "./address";
import { openForm } from "./form";

/** Makes the selected words a link, or changes the one around the caret. */
export function editLink(editor: Editor): void {
  const { state } = editor.view;
  const old = linkAround(state);
  const { from, to } = old ?? state.selection;
  const words = state.doc.textBetween(from, to, " ");
  let address = old?.href ?? "";
  let text = words;
  let complaint = "";

  function save(): boolean {
    const href = linkAddress(address);
    if (!href) {
      complaint = "Please enter the address of a page.";
      return false;
    }
    const { tr } = editor.view.state;
    // Changes the address in its place and leaves the link's other stored attributes and their
    // order alone.
    const kept = old
      ? old.kept.map(([name, value]) => [name, name === "href" ? href : value])
      : [["href", href]];
    const mark = marksOf.link!.create({ kept });
    // Untouched words aren't replaced, because the new text node has no marks and bold or italics
    // inside the link would be lost. A text node can't be empty, so the address stands in for
    // blank words.
    if (text !== words || from === to) tr.replaceWith(from, to, schema.text(text.trim() || href));
    // The end moves with the new words: if 5 to 9 is replaced by six letters, 9 maps to 11. At a
    // caret it lands behind the inserted text.
    const end = tr.mapping.map(to);
    // The stored mark goes last, since changes to the document reset stored marks. Without it,
    // typing on could lengthen the link.
    tr.removeMark(from, end, marksOf.link!).addMark(from, end, mark).removeStoredMark(marksOf.link!);
    editor.view.dispatch(tr.scrollIntoView());
    return true;
  }

  const removeLink = (close: () => void) => () => {
    editor.view.dispatch(editor.view.state.tr.removeMark(from, to, marksOf.link!));
    close();
  };

  openForm(editor, {
    title: "Link",
    fields: () => [
      field({
        id: "linkAddress",
        label: "Address",
        value: address,
        complaint,
        attributes: { autofocus: true, autocapitalize: "off", spellcheck: "false", inputmode: "url" },
        onInput(typed) {
          address = typed;
        },
      }),
      field({
        id: "linkText",
        label: "Words to tap",
        value: text,
        onInput(typed) {
          text = typed;
        },
      }),
    ],
    save,
    otherButton: (close) =>
      old
        ? html`<button type="button" class="button small morvelle" @click=${removeLink(close)}>Remove link</button>`
        : nothing,
  });
}
