import { ae } from "../../runtime/ae";
import type { Editor } from "./editor";
import { activeEditor, editors, focusEditor, insertHtml, openEditor, waiting } from "./editors";
import { nodes } from "./stored/schema";
import { writeWithChips } from "./stored/write";

/** What callers know as an editor. */
interface PublishedEditor {
  id: string;
  getDoc(): Document;
  getBody(): HTMLElement;
}

const published = (editor: Editor): PublishedEditor => ({
  id: editor.id,
  getDoc: () => document,
  getBody: () => editor.view.dom,
});

const fieldOf = (id: string) => {
  const field = document.getElementById(id);
  return field instanceof HTMLTextAreaElement ? field : null;
};

/** Puts an editor beside each text area of this class that has none; the area goes on holding the text. */
function bindAll(name: string, size: "tall" | "low"): void {
  for (const field of document.querySelectorAll<HTMLTextAreaElement>(`textarea.${name}`)) {
    if (!field.id || editors.has(field.id)) continue;
    const place = document.createElement("div");
    place.className = "rich-text-field";
    place.classList.toggle("background-grey", field.matches(".background-grey"));
    field.style.display = "none";
    field.after(place);
    openEditor(place, {
      id: field.id,
      elementId: `${field.id}_text`,
      label: field.labels?.[0]?.textContent?.trim() || field.placeholder || field.title,
      placeholder: field.placeholder,
      size,
      html: field.value,
      onInput(html) {
        field.value = html;
      },
      onLeave(changed) {
        // Pages listen for this event to save the field.
        if (changed) field.dispatchEvent(new FocusEvent("blur"));
      },
    });
  }
}

function close(id: string): void {
  const place = editors.get(id)?.view.dom.parentElement;
  editors.get(id)?.close();
  place?.remove();
}

/** The editors by name, for those who fill them from outside the authoring pages. */
const richtext = {
  bind: () => bindAll("editor", "tall"),
  bindInlineEditor: () => bindAll("editor-inline", "low"),
  /** The editors of a list begin anew; a single id starts every inline editor that isn't there yet. */
  bindInlineEditorById(ids: string | string[]): void {
    if (Array.isArray(ids)) for (const id of ids) close(id);
    bindAll("editor-inline", "low");
  },
  getContent(id: string): string {
    const editor = editors.get(id);
    const text = editor ? writeWithChips(editor.view.state.doc) : (waiting.get(id) ?? fieldOf(id)?.value);
    return !text || /class="[^"]*\bplaceholder-text\b/.test(text) ? "" : text;
  },
  setContent(id: string, html: string): void {
    const [editor, field] = [editors.get(id), fieldOf(id)];
    if (editor) editor.rewrite(html);
    else if (field) field.value = html;
    else waiting.set(id, html);
  },
  /** Inserts at the caret of the active editor, whichever id is given. */
  insertContent(_id: string, html: string): void {
    const editor = activeEditor();
    if (editor) insertHtml(editor.id, html);
  },
  insertVariable(id: string, varid: string, vartext: string): void {
    const view = editors.get(id)?.view;
    if (!view) return;
    const chip = nodes.variable!.create({ id: varid, name: vartext });
    view.dispatch(view.state.tr.replaceSelectionWith(chip));
    view.focus();
  },
  registerSetContentCallback: (id: string, html: string) => void waiting.set(id, html),
  onRichtextInit(): void {
    const texts = [...waiting];
    waiting.clear();
    for (const [id, html] of texts) richtext.setContent(id, html);
  },
  get initCallbackObject(): Record<string, string> {
    return Object.fromEntries(waiting);
  },
  getContentDocument: (id: string): Document | false => editors.has(id) && document,
  getEditorDom: (id: string): HTMLElement | null => editors.get(id)?.view.dom.parentElement ?? null,
  getActiveEditor(): PublishedEditor | undefined {
    const editor = activeEditor();
    return editor ? published(editor) : undefined;
  },
  /** Makes the editor as high as its text, or no higher than others. */
  toggleEditorHeight(id: string, isWhole: boolean): void {
    editors.get(id)?.view.dom.style.setProperty("max-height", isWhole ? "none" : null);
  },
  adjustEditorHeight: (id: string): void => richtext.toggleEditorHeight(id, false),
  setFocus: focusEditor,
  toggleEditor(id: string): void {
    const place = richtext.getEditorDom(id);
    if (place) place.hidden = !place.hidden;
  },
  /** The toolbar belongs to the editor that has the focus. */
  showToolBar: focusEditor,
};

export function publishRichText(): void {
  ae.utils.richtext = richtext;
}

declare module "../../runtime/ae" {
  interface Utils {
    richtext?: typeof richtext;
  }
}
