import { field } from "../../../components/field";
import { html } from "../../../platform/markup";
import { insert } from "../commands";
import type { Editor } from "../editor";
import { nodes } from "../schema";
import { embeddedAddress } from "./address";
import { openDialog } from "./open";

/** Films and simulations show in a frame of this size. */
const [WIDTH, HEIGHT] = [560, 315];

/** Sets a page of another site into the text. */
export function embedPage(editor: Editor): void {
  let typed = "";
  let complaint = "";
  const save = (close: () => void, redraw: () => void) => (event: Event) => {
    event.preventDefault();
    const address = embeddedAddress(typed);
    if (!address) {
      complaint = "Please enter an address that begins with https://.";
      redraw();
      return;
    }
    const frame = document.createElement("iframe");
    for (const [name, value] of Object.entries({
      src: address,
      width: WIDTH,
      height: HEIGHT,
      frameborder: 0,
    }))
      frame.setAttribute(name, String(value));
    insert(() => nodes.foreign!.create({ html: frame.outerHTML }))(editor.view.state, editor.view.dispatch);
    close();
  };
  openDialog(
    editor,
    (close, redraw) => html`<h2>Film or simulation</h2>
      <form @submit=${save(close, redraw)}>
        ${field({
          id: "embeddedAddress",
          label: "Address for embedding",
          value: typed,
          complaint,
          attributes: { autofocus: true, autocapitalize: "off", spellcheck: "false", inputmode: "url" },
          onInput(text) {
            typed = text;
          },
        })}
        <div class="buttons">
          <button type="button" class="button small dusty-grey" data-way-back @click=${close}>Cancel</button>
          <button class="button small">Done</button>
        </div>
      </form>`,
  );
}
