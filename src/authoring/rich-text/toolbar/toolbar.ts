import { isInTable } from "prosemirror-tables";
import { draw, html, nothing } from "../../../platform/markup";
import type { Editor } from "../editor";
import { activeEditor, followActiveEditor, stopFollowing } from "../editors";
import { makeOneStop, walk } from "../one-stop";
import { first, type LineStyle, more, numberings, ofTable, source, styles, type Tool } from "./tools";

/**
 * Draws the buttons into their place, and follows the caret. The toolbar keeps its height wherever the caret goes:
 * otherwise, the text would move away under the pointer that has just been pressed there.
 */
export function fillToolbar(place: HTMLElement, isAdmin: boolean, onGeometry?: () => void): void {
  let isOpen = false;
  const geometry: Tool = { name: "Insert Geometry ILO", icon: "geometry", open: () => onGeometry?.() };
  const ofAdmins = isAdmin ? [...(onGeometry ? [geometry] : []), source] : [];
  const redraw = () => {
    if (!place.isConnected) {
      stopFollowing(redraw);
      for (const event of FOCUS) document.removeEventListener(event, redrawLater);
      return;
    }
    const editor = isInPlainField() ? null : activeEditor();
    const isTable = editor && isInTable(editor.view.state);
    const isNumbered = editor !== null && numberings[0]!.command(editor.view.state);
    const show = (tools: Tool[]) => tools.map((tool) => button(tool, editor));
    draw(
      html`<div role="toolbar" aria-label="Formatting" aria-keyshortcuts="Alt+F10" @pointerdown=${keepSelection} @keydown=${onKey}>
        ${show(first)} ${isTable || isOpen ? html`<hr />${show(ofTable)}` : nothing}
        ${isOpen ? html`<hr />${choice("Style", styles, editor, !editor?.isLine)} ${show(more)} ${choice("Numbers", numberings, editor, isNumbered)} ${show(ofAdmins)}` : nothing}
        <button type="button" class="more" aria-expanded=${isOpen} @click=${openOrClose}>
          ${isOpen ? "Less" : "More"}
        </button>
      </div>`,
      place,
    );
    makeOneStop(place);
  };
  const openOrClose = () => {
    isOpen = !isOpen;
    redraw();
    // On a phone, the further tools lie beyond the end of the line.
    if (isOpen) place.querySelector("select")!.scrollIntoView({ inline: "center", block: "nearest" });
  };
  // A drawing that removes the focused button causes an event of its own: the next one has to wait for its end.
  const redrawLater = () => queueMicrotask(redraw);
  followActiveEditor(redraw);
  for (const event of FOCUS) document.addEventListener(event, redrawLater);
  // Waits until the toolbar's place is in the page.
  redrawLater();
}

const FOCUS = ["focusin", "focusout"];

/**
 * Whether the author writes where nothing but text can stand: what a button did would turn up in another field. The
 * fields of the buttons' own dialogs don't count.
 */
const isInPlainField = (): boolean =>
  document.activeElement?.matches(
    ":is(textarea, input:not([type=radio], [type=checkbox])):not(.reveal-modal *)",
  ) ?? false;

/** A press would take the caret out of the text, and with it the selection. */
const keepSelection = (event: Event) => {
  if (!(event.target as Element).closest("select")) event.preventDefault();
};

function button({ name, icon, command, open, isOn, inLine }: Tool, editor: Editor | null) {
  const state = editor?.view.state;
  const isKept = inLine === "always" || !editor?.isLine || (inLine === "untyped" && !editor.settings.isTyped);
  const fits = state && isKept && (!command || command(state));
  const isPressed = isOn && state ? isOn(state) : null;
  const act = () => {
    // The press may have made the page close the field.
    if (!editor || editor.view.isDestroyed) return;
    if (open) open(editor);
    else {
      command?.(editor.view.state, editor.view.dispatch, editor.view);
      editor.view.focus();
    }
  };
  return html`<button
    type="button"
    title=${name}
    aria-pressed=${isPressed ?? nothing}
    ?disabled=${!fits}
    @click=${act}
  >
    <span class="icon rich-text-${icon}"></span>
  </button>`;
}

function choice(name: string, styles: LineStyle[], editor: Editor | null, fits: boolean) {
  const state = editor?.view.state;
  const current = state && styles.findLast(({ isOn }) => isOn(state));
  const choose = ({ target }: Event) => {
    const style = styles[(target as HTMLSelectElement).selectedIndex];
    if (!editor || !style) return;
    style.command(editor.view.state, editor.view.dispatch);
    editor.view.focus();
  };
  return html`<select aria-label=${name} ?disabled=${!editor || !fits} @change=${choose}>
    ${styles.map((style) => html`<option .selected=${style === current}>${style.name}</option>`)}
  </select>`;
}

function onKey(event: KeyboardEvent): void {
  if (event.key === "Escape") {
    // Otherwise, the page would go back.
    event.stopPropagation();
    activeEditor()?.view.focus();
  } else walk(event);
}
