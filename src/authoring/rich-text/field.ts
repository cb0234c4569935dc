import { html, noChange, nothing } from "lit-html";
import { AsyncDirective } from "lit-html/async-directive.js";
import { directive, type ElementPart } from "lit-html/directive.js";
import { EarlyField } from "./early-field";
import type { Editor } from "./editor";
import { editing, loadEditing } from "./late";
import type { EditorSettings } from "./settings";
import "./editor/editor.css";

/** Holds an editor for as long as its element stands in the page. */
const editorOf = directive(
  class extends AsyncDirective {
    private editor?: Editor | EarlyField;
    private settings?: EditorSettings;
    private place?: HTMLElement;

    render(_: EditorSettings): unknown {
      return noChange;
    }

    override update({ element }: ElementPart, [settings]: [EditorSettings]): unknown {
      this.settings = settings;
      this.place = element as HTMLElement;
      const isSame = this.editor?.id === settings.id && this.editor.follow(settings) !== false;
      if (!isSame) this.open();
      return noChange;
    }

    private open(): void {
      this.editor?.close();
      const code = editing();
      this.editor = code
        ? code.openEditor(this.place!, this.settings!)
        : new EarlyField(this.place!, this.settings!);
      if (!code) void loadEditing().then(this.takeOver);
    }

    /** The editor has loaded: its author goes on where they were. */
    private readonly takeOver = ({ openEditor, goOnWriting }: typeof import("./editing")) => {
      const early = this.editor;
      if (!(early instanceof EarlyField)) return;
      const { hasFocus, lastSpace } = early;
      early.close();
      const editor = openEditor(this.place!, this.settings!);
      this.editor = editor;
      if (hasFocus) goOnWriting(editor, lastSpace);
    };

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
  /** What is wrong with the text, once the screen wants to say so. Screen readers hear it as the field gets the focus. */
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
  ${complaint ? html`<p id="${settings.id}-message" class="error-msg">${complaint}</p>` : nothing}`;
