/*
 * Offers two dialogs of small buttons, one for colours and one for characters that keyboards lack.
 * A click runs a command on the editor's state as it is at that moment and then closes the dialog,
 * so there is nothing to save or to ask about. In each toolbar the first button alone is a tab
 * stop, and `walk` handles the keys pressed inside it.
 */
import { html } from "../../../platform/markup";
import { insert } from "../commands/around";
import { colour } from "../commands/words";
import type { Editor } from "../editor";
import { walk } from "../one-stop";
import { schema } from "../stored/schema";
import { openDialog } from "./open";

/**
 * Six hex digits without "#", which is added where they are used. Navy is drawn as "#000080", and
 * a click on it for text gives a span with the style "color: #000080;".
 */
const COLOURS: Record<string, string> = {
  black: "000000",
  navy: "000080",
  blue: "0000FF",
  green: "008000",
  teal: "008080",
  lime: "00FF00",
  aqua: "00FFFF",
  maroon: "800000",
  purple: "800080",
  olive: "808000",
  grey: "808080",
  silver: "C0C0C0",
  red: "FF0000",
  fuchsia: "FF00FF",
  yellow: "FFFF00",
  white: "FFFFFF",
  orange: "FFA500",
  darkorange: "FF8C00",
};

/** The colour of the words, or of the ground behind them. */
export const chooseColour = (property: "color" | "background-color") => (editor: Editor) => {
  // Takes the value and `close` while the dialog is drawn, and gives back the handler for the
  // click. Null runs the same path and only takes colours out. The dialog closes even when the
  // command finds nothing to do.
  const choose = (value: string | null, close: () => void) => () => {
    colour(property, value)(editor.view.state, editor.view.dispatch);
    close();
  };
  openDialog(
    editor,
    (close) => html`<h2>${property === "color" ? "Text colour" : "Highlight"}</h2>
      <div class="signs colours" role="toolbar" aria-label="Colours" @keydown=${walk}>
        ${Object.entries(COLOURS).map(
          ([name, code], place) =>
            html`<button type="button" tabindex=${place ? -1 : 0} title=${name} style="--colour: #${code}" @click=${choose(`#${code}`, close)}></button>`,
        )}
      </div>
      <div class="buttons">
        <button type="button" class="button small dusty-grey" data-way-back @click=${close}>Cancel</button>
        <button type="button" class="button small morvelle" @click=${choose(null, close)}>No colour</button>
      </div>`,
  );
};

/**
 * Spread into single characters below, one button for each, so a new sign needs nothing but its
 * place in this string.
 */
const CHARACTERS = "½⅓⅔¼¾±×÷≠≈≤≥∞√π°′″∠⊥∥△∴∈∉∪∩⊂→←↑↓↔⇒⇔αβγδεθλμσφωΔΣΩ•…–—“”‘’«»¿¡€£¥¢§©®™áéíóúüñçßæøå";

export function chooseCharacter(editor: Editor): void {
  openDialog(
    editor,
    (close) => html`<h2>Special characters</h2>
      <div class="signs" role="toolbar" aria-label="Characters" @keydown=${walk}>
        ${[...CHARACTERS].map(
          (sign, place) =>
            html`<button
              type="button"
              tabindex=${place ? -1 : 0}
              @click=${() => {
                insert(() => schema.text(sign))(editor.view.state, editor.view.dispatch);
                close();
              }}
            >
              ${sign}
            </button>`,
        )}
      </div>
      <div class="buttons">
        <button type="button" class="button small dusty-grey" data-way-back @click=${close}>Cancel</button>
      </div>`,
    "medium",
  );
}
