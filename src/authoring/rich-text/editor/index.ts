import { dropCursor } from "prosemirror-dropcursor";
import { gapCursor } from "prosemirror-gapcursor";
import { history } from "prosemirror-history";
import type { Node } from "prosemirror-model";
import { EditorState, Plugin, Selection, type Transaction } from "prosemirror-state";
import { tableEditing } from "prosemirror-tables";
import { EditorView } from "prosemirror-view";
import { pasting } from "../pasting/paste";
import { answersInOrder, canCutAnswer, caretBesideAnswers } from "../stored/answers";
import { keepSources, read, sources } from "../stored/read";
import { nodes } from "../stored/schema";
import { referenceTo } from "../stored/variable-references";
import { write } from "../stored/write";
import { drawnPieces } from "./drawn-pieces";
import { lineKeys, textKeys } from "./keys";
import { asLine, oneLine } from "./line";
import { rewriteAs } from "./rewrite";
import { VariableNames } from "./variable-names";
import "prosemirror-view/style/prosemirror.css";
import "prosemirror-tables/style/tables.css";
import type { EditorSettings } from "../settings";
import "./editor.css";

interface Page {
  focused(): void;
  /** The formula at this place was tapped. */
  tapped(formulaAt: number): void;
  /** A picture was pasted or dropped, to be put where the caret is. */
  givenPicture(picture: File): void;
  changed(): void;
  closed(): void;
}

/** An emptied text begins again with a paragraph. */
const freshStart = new Plugin({
  appendTransaction(transactions, _, { doc, tr }) {
    const only = doc.childCount === 1 && transactions.some(({ docChanged }) => docChanged) && doc.firstChild!;
    const isBare = only && only.type === nodes.paragraph && only.childCount === 0 && !only.attrs.p;
    return isBare ? tr.setNodeAttribute(0, "p", true) : null;
  },
});

const texts = [
  ...textKeys,
  history(),
  dropCursor(),
  gapCursor(),
  tableEditing(),
  answersInOrder,
  caretBesideAnswers,
  freshStart,
  pasting,
];
const lines = [...lineKeys, history(), pasting];

const namesOf = ({ variables = [] }: EditorSettings) => variables.map(({ name }) => name);

/** Marks a change that the page already knows. */
const TOLD = "told";

/** One open field: what its author writes goes to the page, and what the page says shows there. */
export class Editor {
  readonly view: EditorView;
  /** A dialog asks for something to put into the text: its author hasn't left the field, though the focus has. */
  isAsking = false;
  /** The text that the page knows. */
  private told: string;
  private atFocus = "";
  private canCut = false;
  private readonly names: VariableNames;

  constructor(
    place: HTMLElement,
    public settings: EditorSettings,
    private readonly page: Page,
  ) {
    this.told = settings.html;
    this.names = new VariableNames(namesOf(settings));
    this.view = new EditorView(place, {
      state: EditorState.create({
        doc: this.read(settings.html),
        plugins: [...this.plugins(), this.names.healing, this.listener],
      }),
      nodeViews: drawnPieces,
      attributes: (state) => this.attributes(state.doc),
      dispatchTransaction: (transaction) => this.apply(transaction),
    });
  }

  get id(): string {
    return this.settings.id;
  }

  get isLine(): boolean {
    return this.settings.size === "line";
  }

  get variableNames(): readonly string[] {
    return this.names.known;
  }

  /** The text as it is stored now. */
  get html(): string {
    return write(this.view.state.doc);
  }

  /** Shows what the page says now, unless it only repeats what was written here. */
  follow(settings: EditorSettings): void {
    this.settings = settings;
    const hasOtherNames = this.names.follow(namesOf(settings));
    if (settings.html !== this.told) {
      this.told = settings.html;
      this.replace(this.read(settings.html));
    } else if (hasOtherNames) this.showNames();
    // Makes the view read its attributes again.
    this.view.setProps({});
  }

  /** Puts another text in the place of all; the author can undo it. */
  rewrite(html: string): void {
    const { tr, doc } = this.view.state;
    this.view.dispatch(tr.replaceWith(0, doc.content.size, this.read(html).content));
  }

  close(): void {
    this.page.closed();
    this.view.destroy();
  }

  private plugins(): Plugin[] {
    return this.isLine ? [...lines, oneLine(this.settings.isTyped ?? false)] : texts;
  }

  private readonly listener = new Plugin({
    props: {
      handleClickOn: (_, __, node, at) => {
        if (node.type === nodes.formula) this.page.tapped(at);
        return node.type === nodes.formula;
      },
      handlePaste: (_, { clipboardData }) => this.takePicture(clipboardData),
      handleDrop: (view, { dataTransfer, clientX, clientY }) => {
        if (!dataTransfer?.files.length) return false;
        const place = view.posAtCoords({ left: clientX, top: clientY });
        if (place) {
          const { doc, tr } = view.state;
          view.dispatch(tr.setSelection(Selection.near(doc.resolve(place.pos))));
        }
        this.takePicture(dataTransfer);
        // The browser would open any other file in the place of the page.
        return true;
      },
      handleDOMEvents: {
        // Escape closes the dialog or panel around the editor, which mustn't handle it.
        keydown: (_, { key }) => key === "Escape",
        // Another field that loses the focus may change this text. Focusing first lets that happen before the press
        // sets the caret.
        mousedown: ({ dom }) => {
          if (!dom.contains(document.activeElement)) dom.focus({ preventScroll: true });
          return false;
        },
        focus: () => {
          if (!this.isAsking) this.atFocus = this.told;
          this.page.focused();
          this.settings.onFocus?.();
        },
        blur: () => {
          if (this.isAsking) return;
          this.settings.onLeave?.(this.told !== this.atFocus, this.atFocus);
          this.atFocus = this.told;
        },
      },
    },
  });

  /** Other programs send a picture of a text along with it: then the text counts. */
  private takePicture(data: DataTransfer | null): boolean {
    const picture = data?.types.some((type) => type.startsWith("text/")) ? undefined : data?.files[0];
    if (picture?.type.startsWith("image/") && !this.isLine) this.page.givenPicture(picture);
    return picture !== undefined;
  }

  private read(html: string): Node {
    const doc = read(html, this.variableNames);
    return this.isLine ? asLine(doc) : doc;
  }

  private attributes(doc: Node): Record<string, string> {
    const { id, elementId = id, label, placeholder, size = "low", complaintId } = this.settings;
    const isEmpty = doc.childCount === 1 && doc.firstChild!.inlineContent && doc.firstChild!.childCount === 0;
    return {
      id: elementId,
      role: "textbox",
      "aria-label": label,
      "aria-multiline": String(!this.isLine),
      class: `rich-text ${size}`,
      ...(placeholder && { "aria-placeholder": placeholder }),
      ...(isEmpty && placeholder && { "data-placeholder": placeholder }),
      ...(complaintId && { "aria-invalid": "true", "aria-describedby": complaintId }),
    };
  }

  private apply(transaction: Transaction): void {
    // The browser may still report a key after the page has closed the field.
    if (this.view.isDestroyed) return;
    this.view.updateState(this.view.state.apply(transaction));
    if (transaction.docChanged && !transaction.getMeta(TOLD)) {
      const { html } = this;
      if (html !== this.told) {
        this.told = html;
        this.settings.onInput?.(html);
      }
    }
    const canCut = canCutAnswer(this.view.state);
    if (canCut !== this.canCut) {
      this.canCut = canCut;
      this.settings.onSelect?.(canCut);
    }
    this.page.changed();
  }

  /**
   * Updates the chips after the question's variables have changed. Reading the text again would lose the space that an
   * author has typed just before adding a variable.
   */
  private showNames(): void {
    const { doc, tr, schema } = this.view.state;
    const put = (from: number, to: number, node: Node) =>
      tr.replaceWith(tr.mapping.map(from), tr.mapping.map(to), node);
    doc.descendants((node, at, parent) => {
      const { name } = node.attrs;
      if (node.type === nodes.variable && !this.variableNames.includes(name))
        put(at, at + 1, schema.text(`$${name}$`, node.marks));
      if (!node.isText || parent?.type === nodes.pre || this.variableNames.length === 0) return;
      for (const { 0: reference, 1: known, index } of node.text!.matchAll(
        referenceTo(this.variableNames, "g"),
      ))
        put(
          at + index,
          at + index + reference.length,
          nodes.variable!.create({ name: known }, null, node.marks),
        );
    });
    if (!tr.docChanged) return;
    this.view.dispatch(tr.setMeta(TOLD, true).setMeta("addToHistory", false));
    // Only chips have changed, so each block keeps its stored HTML.
    for (const [at, block] of doc.content.content.entries()) {
      const source = sources.get(block);
      if (source !== undefined) sources.set(this.view.state.doc.child(at), source);
    }
  }

  private replace(next: Node): void {
    const { tr } = this.view.state;
    rewriteAs(next, tr);
    if (tr.docChanged) this.view.dispatch(tr.setMeta(TOLD, true).setMeta("addToHistory", false));
    keepSources(next, this.view.state.doc);
  }
}
