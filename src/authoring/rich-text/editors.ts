import { closeHistory } from "prosemirror-history";
import { Fragment, type Node } from "prosemirror-model";
import { Selection, type Transaction } from "prosemirror-state";
import { type DropPoint, droppable } from "../../platform/gestures/drop";
import { inert } from "../../platform/markup";
import { editFormula } from "./dialogs/formula";
import { editPicture } from "./dialogs/picture";
import { Editor } from "./editor";
import type { EditorSettings } from "./settings";
import { cutAnswer as cut, replaceAnswer, selectedWords } from "./stored/answers";
import { VARIABLES } from "./stored/names";
import { read } from "./stored/read";
import { nodes } from "./stored/schema";
import type { SelectedWords } from "./stored/stored-text";

/** The editors on the page, by the ids of their fields. */
export const editors = new Map<string, Editor>();

/** Texts for editors that the page hasn't drawn yet. */
export const waiting = new Map<string, string>();

let focusedLast: Editor | null = null;
const followers = new Set<() => void>();

/** The editor that the toolbar and the variables act on: where the caret is, or was last. */
export const activeEditor = (): Editor | null =>
  focusedLast && editors.get(focusedLast.id) === focusedLast ? focusedLast : null;

export const activeEditorId = (): string | undefined => activeEditor()?.id;

/** Hears when another editor is active, and of each change and each move of the caret there. */
export const followActiveEditor = (follower: () => void): void => void followers.add(follower);
export const stopFollowing = (follower: () => void): void => void followers.delete(follower);

const tellFollowers = () => {
  for (const follower of followers) follower();
};

export function openEditor(place: HTMLElement, settings: EditorSettings): Editor {
  editors.get(settings.id)?.close();
  const editor = new Editor(place, settings, {
    focused() {
      focusedLast = editor;
      tellFollowers();
    },
    tapped: (formulaAt) => editFormula(editor, formulaAt),
    givenPicture: (picture) => editPicture(editor, picture),
    changed() {
      if (editor === focusedLast) tellFollowers();
    },
    closed() {
      if (editors.get(editor.id) === editor) editors.delete(editor.id);
      if (editor === focusedLast) tellFollowers();
    },
  });
  editors.set(editor.id, editor);
  droppable(place, {
    scope: VARIABLES,
    drop: (chip, _, point) => insertVariable(chip.dataset.variable!, editor.id, point),
  });
  const text = waiting.get(editor.id);
  waiting.delete(editor.id);
  // Waits until the page is drawn, since the new text causes another drawing.
  if (text !== undefined) queueMicrotask(() => editor.rewrite(text));
  return editor;
}

/** The caret goes behind all that stands there, and behind the space that begins the next word. */
export function goOnWriting({ view }: Editor, space = ""): void {
  const { tr } = view.state;
  tr.setSelection(Selection.atEnd(tr.doc));
  view.dispatch(space ? tr.insertText(space) : tr);
  view.focus();
}

export const focusEditor = (id: string): void => editors.get(id)?.view.focus();

/** Sets the variable's chip where the pointer let go of it, or at the caret; unless named, of the active editor. */
export function insertVariable(name: string, id?: string, point?: DropPoint): boolean {
  const editor = id === undefined ? activeEditor() : editors.get(id);
  if (!editor) return false;
  const { view } = editor;
  const chip = nodes.variable!.create({ name });
  const at = point && view.posAtCoords({ left: point.clientX, top: point.clientY })?.pos;
  if (at !== undefined) view.dispatch(view.state.tr.setSelection(Selection.near(view.state.doc.resolve(at))));
  view.dispatch(view.state.tr.replaceSelectionWith(chip).scrollIntoView());
  view.focus();
  return true;
}

/** Puts HTML at the caret, whole: frames keep their size. */
export function insertHtml(id: string, html: string): boolean {
  const editor = editors.get(id);
  const content = read(html.trim(), editor?.variableNames).content;
  const [only] = content.content;
  const isLine = content.childCount === 1 && only!.type === nodes.paragraph && !only!.attrs.p;
  return dispatch(editor, (state) =>
    state.tr.replaceWith(state.selection.from, state.selection.to, isLine ? only!.content : content),
  );
}

/** Where the text shows a page whose address holds these signs; null when it doesn't. */
function frameIn({ view }: Editor, address: string): { at: number; node: Node } | null {
  let found: { at: number; node: Node } | null = null;
  view.state.doc.descendants((node, at) => {
    if (!found && node.type === nodes.foreign && node.attrs.html.includes(address)) found = { at, node };
    return !found;
  });
  return found;
}

export const holdsFrame = (id: string, address: string): boolean =>
  editors.has(id) && frameIn(editors.get(id)!, address) !== null;

/** Puts a frame at the caret, or in the place of the one whose address holds these signs. */
export function setFrame(id: string, address: string, html: string): void {
  const editor = editors.get(id);
  const held = editor && frameIn(editor, address);
  if (!held) {
    insertHtml(id, html);
    return;
  }
  const { view } = editor;
  const frame = inert(html).querySelector("iframe")!;
  const shown = (view.nodeDOM(held.at) as HTMLElement).querySelector("iframe");
  // With the same address, the frame is loaded again, since its page may have changed.
  if (held.node.attrs.html === frame.outerHTML) shown?.setAttribute("src", frame.getAttribute("src")!);
  else view.dispatch(view.state.tr.setNodeAttribute(held.at, "html", frame.outerHTML));
}

/** Null when nothing is selected there. */
export function wordsSelectedIn(id: string): SelectedWords | null {
  const editor = editors.get(id);
  return editor ? selectedWords(editor.view.state) : null;
}

/** Makes the selected words the answer of this number. False where they can't be one. */
export function cutAnswer(id: string, number: number): boolean {
  const editor = editors.get(id);
  const isCut = dispatch(editor, (state) => cut(state, number));
  // Lets the next change be undone by itself, however soon it comes.
  if (isCut) dispatch(editor, ({ tr }) => closeHistory(tr));
  return isCut;
}

/** Shows what was written in the answer's own field. */
export function rewriteAnswer(id: string, number: number, html: string): void {
  const editor = editors.get(id);
  const line = read(html, editor?.variableNames).firstChild!;
  const words = line.inlineContent ? line.content : Fragment.empty;
  dispatch(editor, (state) => replaceAnswer(state, number, (answer) => answer.copy(words)));
}

/** Takes the answer out of the text, with its words. */
export const removeAnswer = (id: string, number: number): boolean =>
  dispatch(editors.get(id), (state) => replaceAnswer(state, number, () => Fragment.empty));

/** Its words stay in the text, and are no answer any more. */
export const unwrapAnswer = (id: string, number: number): boolean =>
  dispatch(editors.get(id), (state) => replaceAnswer(state, number, (answer) => answer.content));

function dispatch(
  editor: Editor | undefined,
  change: (state: Editor["view"]["state"]) => Transaction | null,
): boolean {
  const transaction = editor && change(editor.view.state);
  if (transaction) editor.view.dispatch(transaction);
  return Boolean(transaction);
}
