/*
 * Asks for an address and puts a frame showing that page into the text. What is typed lives in
 * variables beside the form, which reads them again at each drawing; saving checks the address,
 * builds the frame's HTML and stores it as a `foreign` node.
 */
import { field } from "../../../components/field";
import { insert } from "../commands/around";
import type { Editor } from "../editor";
import { nodes } from "../stored/schema";
import { embeddedAddress } from "./address";
import { openForm } from "./form";

/** Films and simulations show in a frame of this size. */
const [WIDTH, HEIGHT] = [560, 315];

/** Sets a page of another site into the text. */
export function embedPage(editor: Editor): void {
  let typed = "";
  let complaint = "";

  function save(): boolean {
    const address = embeddedAddress(typed);
    if (!address) {
      complaint = "Please enter an address that begins with https://.";
      return false;
    }
    // The element is never put into the page, so it loads nothing. It serves to write the HTML:
    // `outerHTML` escapes quotes and ampersands in the address.
    const frame = document.createElement("iframe");
    for (const [name, value] of Object.entries({
      src: address,
      width: WIDTH,
      height: HEIGHT,
      frameborder: 0,
    }))
      frame.setAttribute(name, String(value));
    insert(() => nodes.foreign!.create({ html: frame.outerHTML }))(editor.view.state, editor.view.dispatch);
    return true;
  }

  openForm(editor, {
    title: "Film or simulation",
    fields: () =>
      field({
        id: "embeddedAddress",
        label: "Address for embedding",
        value: typed,
        complaint,
        attributes: { autofocus: true, autocapitalize: "off", spellcheck: "false", inputmode: "url" },
        onInput(text) {
          typed = text;
        },
      }),
    save,
  });
}
