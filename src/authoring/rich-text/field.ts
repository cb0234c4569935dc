import { html, noChange, nothing } from "lit-html";
import { AsyncDirective } from "lit-html/async-directive.js";
import { directive, type ElementPart } from "lit-html/directive.js";
import type { Editor, EditorSettings } from "./editor";
import { openEditor } from "./editors";

/** Holds an editor for as long as its element stands in the page. */
const editorOf = directive(
  class extends AsyncDirective {
    private editor?: Editor;
    private settings?: EditorSettings;
    private place?: HTMLElement;

    render(_: EditorSettings): unknown {
      return noChange;
    }

    override update({ element }: ElementPart, [settings]: [EditorSettings]): unknown {
      this.settings = settings;
      this.place = element as HTMLElement;
      if (this.editor?.id === settings.id) this.editor.follow(settings);
      else this.open();
      return noChange;
    }

    private open(): void {
      this.editor?.close();
      this.editor = openEditor(this.place!, this.settings!);
    }

    override disconnected(): void {
      this.editor?.close();
      this.editor = undefined;
    }

    override reconnected(): void {
      this.open();
    }
  },
);

interface RichTextField extends Omit<EditorSettings, "complaintId"> {
  /** What is wrong with the text, once the screen wants to say so. */
  complaint?: string | null;
}

/**
 * A field for a text with formulas, pictures and variables. Its text is the screen's state: each change comes through
 * `onInput`, and another `html` than the last one shows at once.
 */
export const richText = ({ complaint, ...settings }: RichTextField) => html`<div
    class="rich-text-field"
    ${editorOf({ ...settings, ...(complaint && { complaintId: `${settings.id}-message` }) })}
  ></div>
  ${complaint ? html`<p id="${settings.id}-message" class="error-msg" role="status">${complaint}</p>` : nothing}`;
