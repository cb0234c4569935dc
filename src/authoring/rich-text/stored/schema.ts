import {
  type DOMOutputSpec,
  type MarkSpec,
  type NodeSpec,
  Schema,
  type TagParseRule,
} from "prosemirror-model";
import { decodeEscapes } from "../../../platform/address";
import { attributes, type Kept, keptOf } from "./kept";
import {
  ANSWER_CLASS,
  ANSWER_PLACES,
  alignedTex,
  answerNumber,
  FORMULA_CLASS,
  VARIABLE_CLASS,
} from "./names";

const kept = { default: [] as Kept };

const element = (tag: string): TagParseRule => ({
  tag,
  getAttrs: (dom) => ({ tag: dom.localName, kept: keptOf(dom) }),
});

/** A node for several elements, which remembers which one it was. */
const holder = (content: string, group: string, tags: string): NodeSpec => ({
  content,
  group,
  attrs: { tag: { default: tags.split(",")[0] }, kept },
  parseDOM: [element(tags)],
  toDOM: ({ attrs }) => [attrs.tag, attributes(attrs.tag, attrs.kept), 0],
});

/** The span as browsers limit it: a slip such as "1000000000" would ask for more cells than there is memory. */
const spanOf = (dom: Element, name: "colSpan" | "rowSpan") => (dom as HTMLTableCellElement)[name] || 1;

const cell = (tableRole: "cell" | "header_cell", tag: "td" | "th"): NodeSpec => ({
  content: "block+",
  tableRole,
  isolating: true,
  attrs: { colspan: { default: 1 }, rowspan: { default: 1 }, colwidth: { default: null }, kept },
  parseDOM: [
    {
      tag,
      getAttrs: (dom) => ({
        colspan: spanOf(dom, "colSpan"),
        rowspan: spanOf(dom, "rowSpan"),
        kept: keptOf(dom),
      }),
    },
  ],
  toDOM: ({ attrs: { colspan, rowspan, kept } }) => [
    tag,
    attributes(
      tag,
      (kept as Kept).filter(
        ([name]) => (name !== "colspan" || colspan > 1) && (name !== "rowspan" || rowspan > 1),
      ),
      { ...(colspan > 1 && { colspan: `${colspan}` }), ...(rowspan > 1 && { rowspan: `${rowspan}` }) },
    ),
    0,
  ],
});

const BOXES =
  "div,blockquote,address,section,article,figure,figcaption,details,summary,aside,header,footer,main,nav";
/** Inline elements that show something even without text. */
const PIECES = "iframe,video,audio,svg,math,picture,canvas,input,progress,meter,ruby";
const EMPTY = ["span", "i", "a", "b", "em", "strong"].map((tag) => `${tag}:empty`).join();
const WRAPS =
  "span,abbr,acronym,bdi,big,cite,code,del,dfn,font,ins,kbd,mark,nobr,q,samp,small,time,tt,u,s,strike,var";

const blocks: Record<string, NodeSpec> = {
  doc: { content: "block+" },
  /** Without `p`, its text has no tag of its own in the stored HTML, as in `<li>one</li>`. */
  paragraph: {
    content: "inline*",
    group: "block",
    attrs: { p: { default: false }, kept },
    parseDOM: [{ tag: "p", getAttrs: (dom) => ({ p: !dom.hasAttribute("data-bare"), kept: keptOf(dom) }) }],
    toDOM: ({ attrs: { p, kept } }) => ["p", p ? attributes("p", kept) : { "data-bare": "" }, 0],
  },
  heading: { ...holder("inline*", "block", "h3,h1,h2,h4,h5,h6"), defining: true },
  pre: {
    ...holder("text*", "block", "pre"),
    code: true,
    defining: true,
    marks: "_",
    parseDOM: [{ ...element("pre"), preserveWhitespace: "full" }],
  },
  list: holder("item+", "block", "ul,ol"),
  item: { ...holder("block+", "", "li"), defining: true },
  definitions: holder("(term | description)+", "block", "dl"),
  term: { ...holder("inline*", "", "dt"), defining: true },
  description: { ...holder("block+", "", "dd"), defining: true },
  box: { ...holder("block+", "block", BOXES), defining: true },
  rule: {
    group: "block",
    attrs: { kept },
    parseDOM: [element("hr")],
    toDOM: ({ attrs }) => ["hr", attributes("hr", attrs.kept)],
  },
  table: {
    content: "row+",
    group: "block",
    tableRole: "table",
    isolating: true,
    /** `head`: its caption and column widths, as text. */
    attrs: { kept, head: { default: "" } },
    parseDOM: [
      {
        tag: "table",
        getAttrs: (dom) => ({
          kept: keptOf(dom),
          head: [...dom.children]
            .filter((child) => child.matches("caption, colgroup"))
            .map((child) => child.outerHTML)
            .join(""),
        }),
      },
      { tag: "caption,colgroup", ignore: true },
    ],
    toDOM: ({ attrs }) => [
      "table",
      { ...attributes("table", attrs.kept), ...(attrs.head && { "data-head": attrs.head }) },
      ["tbody", 0],
    ],
  },
  row: {
    content: "(cell | header)*",
    tableRole: "row",
    /** `part`: the part of the table in which it stands. */
    attrs: { kept, part: { default: "tbody" } },
    parseDOM: [
      {
        tag: "tr",
        getAttrs: (dom) => ({ kept: keptOf(dom), part: dom.parentElement?.localName ?? "tbody" }),
      },
    ],
    toDOM: ({ attrs: { kept, part } }) => [
      "tr",
      { ...attributes("tr", kept), ...(part !== "tbody" && { "data-part": part }) },
      0,
    ],
  },
  cell: cell("cell", "td"),
  header: cell("header_cell", "th"),
};

/** Arrow keys can't select a piece: the next letter would replace it, while the author means to type beside it. */
const piece = { group: "inline", inline: true, atom: true, selectable: false };

const inlines: Record<string, NodeSpec> = {
  text: { group: "inline" },
  break: {
    group: "inline",
    inline: true,
    selectable: false,
    attrs: { kept },
    parseDOM: [element("br")],
    toDOM: ({ attrs }) => ["br", attributes("br", attrs.kept)],
  },
  formula: {
    ...piece,
    /** `kept` has `data-tex` as well, but only to remember its place among the attributes. */
    attrs: { tex: {}, kept },
    parseDOM: [
      {
        tag: `span.${FORMULA_CLASS}[data-tex]`,
        priority: 90,
        getAttrs: (dom) => ({ tex: decodeEscapes(dom.getAttribute("data-tex")!), kept: keptOf(dom) }),
      },
      { tag: `span.${FORMULA_CLASS}`, ignore: true, priority: 80 },
    ],
    toDOM: ({ attrs: { tex, kept } }): DOMOutputSpec => [
      "span",
      attributes("span", kept, { "data-tex": encodeURIComponent(tex), contenteditable: "false" }),
      `@$${alignedTex(tex)}@$`,
    ],
    leafText: () => "\ufffc",
  },
  /** `id` is for callers who know variables by it. */
  variable: {
    ...piece,
    attrs: { name: {}, id: { default: "" } },
    parseDOM: [
      {
        tag: `input.${VARIABLE_CLASS}`,
        priority: 90,
        getAttrs: (dom) => ({ name: dom.getAttribute("vartext"), id: dom.getAttribute("varid") ?? "" }),
      },
    ],
    toDOM: ({ attrs: { name, id } }) => [
      "input",
      {
        type: "button",
        class: VARIABLE_CLASS,
        varid: id,
        vartext: name,
        value: name,
        disabled: "disabled",
      },
    ],
    leafText: ({ attrs }) => `$${attrs.name}$`,
  },
  /** Words that the learner is to give. They are changed in the answer's own field, not here. */
  answer: {
    ...piece,
    content: "inline*",
    attrs: { number: {}, index: {} },
    parseDOM: [
      {
        tag: ANSWER_PLACES,
        priority: 95,
        getAttrs: (dom) => ({
          number: answerNumber(dom),
          index: Number(dom.dataset.index) || 0,
        }),
      },
    ],
    toDOM: ({ attrs: { number, index } }) => [
      "span",
      { id: `selection_${number}`, "data-index": index, class: ANSWER_CLASS, contenteditable: "false" },
      0,
    ],
  },
  image: {
    group: "inline",
    inline: true,
    draggable: true,
    attrs: { kept },
    parseDOM: [element("img")],
    toDOM: ({ attrs }) => ["img", attributes("img", attrs.kept)],
  },
  /** What the editor doesn't know stays as it is, in one piece. */
  foreign: {
    ...piece,
    attrs: { html: {} },
    parseDOM: [
      {
        tag: "[data-foreign]",
        priority: 90,
        getAttrs: (dom) => ({ html: dom.getAttribute("data-foreign") }),
      },
      { tag: PIECES, getAttrs: (dom) => ({ html: dom.outerHTML }) },
      {
        tag: EMPTY,
        priority: 70,
        getAttrs: (dom) => dom.attributes.length > 0 && { html: dom.outerHTML },
      },
    ],
    toDOM: ({ attrs }) => ["span", { "data-foreign": attrs.html }],
  },
};

const mark = (tag: string, also = ""): MarkSpec => ({
  attrs: { kept },
  parseDOM: [element(`${tag}${also}`)],
  toDOM: ({ attrs }) => [tag, attributes(tag, attrs.kept), 0],
});

const marks: Record<string, MarkSpec> = {
  link: { ...mark("a"), inclusive: false },
  /** Any other element around words, also several in each other. */
  wrap: {
    attrs: { tag: { default: "span" }, kept },
    excludes: "",
    parseDOM: [{ ...element(WRAPS), priority: 40 }],
    toDOM: ({ attrs }) => [attrs.tag, attributes(attrs.tag, attrs.kept), 0],
  },
  em: mark("em", ",i"),
  strong: mark("strong", ",b"),
  sub: { ...mark("sub"), excludes: "sub sup" },
  sup: { ...mark("sup"), excludes: "sub sup" },
};

export const schema = new Schema({ nodes: { ...blocks, ...inlines }, marks });
/** Typed as if every name existed: a misspelt one fails in the first test that uses it. */
export const nodes = schema.nodes as Record<string, NonNullable<(typeof schema.nodes)[string]>>;
export const marksOf = schema.marks as Record<string, NonNullable<(typeof schema.marks)[string]>>;
