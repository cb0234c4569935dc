import { autoJoin, setBlockType, toggleMark, wrapIn } from "prosemirror-commands";
import type { Attrs, Mark, Node, NodeType } from "prosemirror-model";
import { liftListItem, sinkListItem, wrapInList } from "prosemirror-schema-list";
import { type Command, type EditorState, TextSelection, type Transaction } from "prosemirror-state";
import type { Kept } from "./kept";
import { marksOf, nodes } from "./schema";

/** How deep the innermost node around the caret lies that meets the test; 0 without one. */
function depthOf({ selection: { $from } }: EditorState, test: (node: Node) => boolean): number {
  let depth = $from.depth;
  while (depth > 0 && !test($from.node(depth))) depth--;
  return depth;
}

/** The innermost node around the caret that meets the test. */
export function around(state: EditorState, test: (node: Node) => boolean): Node | null {
  const depth = depthOf(state, test);
  return depth > 0 ? state.selection.$from.node(depth) : null;
}
export const isInside = (state: EditorState, type: NodeType, tag?: string): boolean =>
  around(state, (node) => node.type === type && (!tag || node.attrs.tag === tag)) !== null;

export const insert =
  (create: (state: EditorState) => Node): Command =>
  (state, dispatch) => {
    dispatch?.(state.tr.replaceSelectionWith(create(state)).scrollIntoView());
    return true;
  };

/**
 * Sets a block below the line of the caret, or in the place of an empty one. The caret goes into the block, or behind
 * it: there is always a line to go on in.
 */
export const insertBlock =
  (create: (state: EditorState) => Node): Command =>
  (state, dispatch) => {
    const { $to } = state.selection;
    const block = create(state);
    const [parent, index] = [$to.node(-1), $to.indexAfter(-1)];
    if (!parent || !$to.parent.isTextblock || !parent.canReplaceWith(index, index, block.type)) return false;
    const from = $to.parent.content.size > 0 ? $to.after() : $to.before();
    const isLast = index === parent.childCount;
    const { tr } = state;
    tr.replaceWith(from, $to.after(), isLast ? [block, nodes.paragraph!.create({ p: true })] : block);
    const caret = tr.doc.resolve(from + (block.isLeaf ? block.nodeSize : 1));
    dispatch?.(tr.setSelection(TextSelection.near(caret)).scrollIntoView());
    return true;
  };

const isList = ({ type }: Node): boolean => type === nodes.list;

/** Into a list, out of it, or from one kind of list to the other. */
export const list =
  (tag: "ul" | "ol"): Command =>
  (state, dispatch) => {
    const other = around(state, isList);
    if (isInside(state, nodes.term!)) return false;
    if (!other) return newList(tag)(state, dispatch);
    if (other.attrs.tag === tag) return liftListItem(nodes.item!)(state, dispatch);
    const at = state.selection.$from.before(depthOf(state, isList));
    dispatch?.(state.tr.setNodeAttribute(at, "tag", tag));
    return true;
  };

/** How a numbered list counts; an empty text takes the usual way. */
export const numbering =
  (style: string): Command =>
  (state, dispatch) => {
    const { $from } = state.selection;
    const depth = depthOf(state, isList);
    const list = $from.node(depth);
    if (depth === 0 || list.attrs.tag !== "ol") return false;
    const others = (list.attrs.kept as Kept).filter(([name]) => name !== "style" && name !== "type");
    const kept = style ? [...others, ["style", `list-style-type: ${style};`]] : others;
    dispatch?.(state.tr.setNodeAttribute($from.before(depth), "kept", kept));
    return true;
  };
export const numberingOf = (state: EditorState): string => {
  const kept: Kept = around(state, isList)?.attrs.kept ?? [];
  return /list-style-type:\s*([\w-]+)/.exec(kept.find(([name]) => name === "style")?.[1] ?? "")?.[1] ?? "";
};

/** Beside another list of the same kind, the lines join that one. */
const newList = (tag: string): Command =>
  autoJoin(
    (state, dispatch) => wrapInList(nodes.list!, { tag })(state, dispatch && ((tr) => dispatch(asItems(tr)))),
    (one, other) => one.type === nodes.list && one.attrs.tag === other.attrs.tag,
  );

/** Authors' lists have plain items, so the lines that become some lose their tags. */
function asItems(tr: Transaction): Transaction {
  const { $from, $to } = tr.selection;
  const list = $from.blockRange($to, isList);
  if (list)
    tr.doc.nodesBetween(list.start, list.end, (node, at, parent) => {
      const isPlain = node.type === nodes.paragraph && node.attrs.p && node.attrs.kept.length === 0;
      if (isPlain && parent?.type === nodes.item && parent!.childCount === 1)
        tr.setNodeAttribute(at, "p", false);
    });
  return tr;
}

export const heading = (tag: string): Command => setBlockType(nodes.heading!, { tag });
export const paragraph: Command = setBlockType(nodes.paragraph!, { p: true });
export const preformatted: Command = setBlockType(nodes.pre!, { tag: "pre" });

export const quote: Command = (state, dispatch) => {
  if (isInside(state, nodes.term!)) return false;
  if (!isInside(state, nodes.box!, "blockquote"))
    return wrapIn(nodes.box!, { tag: "blockquote" })(state, dispatch);
  return liftOut(nodes.box!)(state, dispatch);
};

/** Takes the blocks around the caret out of the innermost node of this type. */
const liftOut =
  (type: NodeType): Command =>
  (state, dispatch) => {
    const { $from } = state.selection;
    const depth = depthOf(state, (node) => node.type === type);
    if (depth === 0) return false;
    const { content } = $from.node(depth);
    dispatch?.(state.tr.replaceWith($from.before(depth), $from.after(depth), content).scrollIntoView());
    return true;
  };

const isEntry = ({ type }: Node): boolean => type === nodes.term || type === nodes.description;

/** A term of a glossary, or what explains it; outside of one, a new one begins with the line. */
export const definition =
  (type: "term" | "description"): Command =>
  (state, dispatch) => {
    const { $from } = state.selection;
    const line = around(state, isEntry);
    const create = (words: Node) =>
      type === "term"
        ? nodes.term!.create({ tag: "dt" }, words.content)
        : nodes.description!.create({ tag: "dd" }, nodes.paragraph!.create(null, words.content));
    if (!$from.parent.inlineContent || line?.type === nodes[type]) return false;
    if (line && line.childCount !== 1 && line.type === nodes.description) return false;
    const depth = line ? depthOf(state, isEntry) : $from.depth;
    if (depth === 0) return false;
    const entry = create($from.parent);
    const container = line ? entry : nodes.definitions!.create({ tag: "dl" }, entry);
    const [start, end] = [$from.index(depth - 1), $from.indexAfter(depth - 1)];
    if (!$from.node(depth - 1).canReplaceWith(start, end, container.type)) return false;
    const from = $from.before(depth);
    const tr = state.tr.replaceWith(from, $from.after(depth), container);
    dispatch?.(tr.setSelection(TextSelection.near(tr.doc.resolve(from + 1))).scrollIntoView());
    return true;
  };

const INDENT = 30;
const MOST = 90;

/** An item goes to the next level of its list; other lines move by a step. */
export const indent =
  (direction: 1 | -1): Command =>
  (state, dispatch) => {
    if (isInside(state, nodes.item!))
      return (direction > 0 ? sinkListItem : liftListItem)(nodes.item!)(state, dispatch);
    const { $from } = state.selection;
    const line = $from.parent;
    if (line.type !== nodes.paragraph && line.type !== nodes.heading) return false;
    const kept: Kept = line.attrs.kept;
    const style = document.createElement("p").style;
    style.cssText = kept.find(([name]) => name === "style")?.[1] ?? "";
    const now = Number.parseFloat(style.marginLeft) || 0;
    const next = Math.max(0, Math.min(MOST, now + direction * INDENT));
    if (next === now) return false;
    style.marginLeft = next ? `${next}px` : "";
    const others = kept.filter(([name]) => name !== "style");
    const attrs: Attrs = {
      ...line.attrs,
      kept: style.cssText ? [...others, ["style", style.cssText]] : others,
      ...(line.type === nodes.paragraph && { p: true }),
    };
    dispatch?.(state.tr.setNodeMarkup($from.before(), null, attrs));
    return true;
  };

const wrap = (name: string, value: string): Mark =>
  marksOf.wrap!.create({ tag: "span", kept: [[name, value]] });

const marksIn = ({ doc, selection: { from, to, $from, empty }, storedMarks }: EditorState): Mark[] => {
  if (empty) return [...(storedMarks ?? $from.marks())];
  const found: Mark[] = [];
  doc.nodesBetween(from, to, (node) => {
    if (node.isInline) found.push(...node.marks);
  });
  return found;
};

export const isMarked = (state: EditorState, name: "strong" | "em" | "sub" | "sup" | "link"): boolean =>
  marksIn(state).some(({ type }) => type === marksOf[name]);
export const hasClass = (state: EditorState, name: string): boolean =>
  marksIn(state).some((mark) => mark.eq(wrap("class", name)));

/** Puts a span around the words and takes out those that it replaces, but no other. */
function rewrap(mark: Mark | null, isReplaced: (mark: Mark) => boolean): Command {
  return (state, dispatch) => {
    const { tr, selection } = state;
    // Whether words can have marks here is for `toggleMark` to say.
    if (!toggleMark(marksOf.wrap!)(state)) return false;
    const replaced = marksIn(state).filter(isReplaced);
    if (selection.empty) {
      for (const old of replaced) tr.removeStoredMark(old);
      if (mark) tr.addStoredMark(mark);
    } else {
      for (const old of replaced) tr.removeMark(selection.from, selection.to, old);
      if (mark) tr.addMark(selection.from, selection.to, mark);
    }
    dispatch?.(tr);
    return true;
  };
}

export const toggleClass =
  (name: string): Command =>
  (state, dispatch) => {
    const mark = wrap("class", name);
    return rewrap(hasClass(state, name) ? null : mark, (old) => old.eq(mark))(state, dispatch);
  };

/** Null takes the colour away. */
export const colour = (property: "color" | "background-color", value: string | null): Command =>
  rewrap(
    value ? wrap("style", `${property}: ${value};`) : null,
    ({ attrs }) =>
      (attrs.kept as Kept | undefined)?.length === 1 &&
      new RegExp(`^${property}:[^;]*;?$`).test(attrs.kept[0][1]),
  );

export const toggle = (name: "strong" | "em" | "sub" | "sup"): Command => toggleMark(marksOf[name]!);

const line = (text: string) =>
  nodes.paragraph!.create({ p: true }, text ? nodes.paragraph!.schema.text(text) : null);
const box = (name: string, content: Node) =>
  nodes.box!.create({ tag: "div", kept: [["class", name]] }, content);

/** A box with a heading, to set something apart. */
export const elementBox: Command = insertBlock(() =>
  nodes.box!.create({ tag: "div", kept: [["class", "x-zembra-element-box"]] }, [
    box("x-zembra-element-box-header", line("Example")),
    box("x-zembra-element-box-body", line("")),
  ]),
);

export const rule = (name?: string): Command =>
  insertBlock(() => nodes.rule!.create({ kept: name ? [["class", name]] : [] }));

const isEmpty = (entry: Node) =>
  entry.textContent === "" && entry.childCount <= 1 && !entry.firstChild?.isAtom;

/** Enter in a glossary: after a term comes what explains it, then the next term; an empty entry ends it. */
export const nextEntry: Command = (state, dispatch) => {
  const { $from, empty } = state.selection;
  const { tr } = state;
  const depth = depthOf(state, isEntry);
  const entry = $from.node(depth);
  const isAtEnd = $from.parentOffset === $from.parent.content.size && $from.after() >= $from.end(depth);
  // Within an explanation, other blocks have their own ways.
  if (depth === 0 || !empty || !isAtEnd || $from.depth > depth + 1) return false;
  const after = $from.after(depth);
  const glossary = $from.node(depth - 1);
  if (!isEmpty(entry)) {
    const next = entry.type === nodes.term ? nodes.description! : nodes.term!;
    tr.insert(after, next.createAndFill({ tag: next === nodes.term ? "dt" : "dd" })!);
    dispatch?.(tr.setSelection(TextSelection.near(tr.doc.resolve(after + 1))).scrollIntoView());
    return true;
  }
  if ($from.indexAfter(depth - 1) < glossary.childCount) return false;
  const [from, to] =
    glossary.childCount > 1
      ? [$from.before(depth), after]
      : [$from.before(depth - 1), $from.after(depth - 1)];
  const end = $from.after(depth - 1);
  tr.insert(end, nodes.paragraph!.create({ p: true })).delete(from, to);
  dispatch?.(
    tr.setSelection(TextSelection.near(tr.doc.resolve(tr.mapping.map(end, -1)), 1)).scrollIntoView(),
  );
  return true;
};
