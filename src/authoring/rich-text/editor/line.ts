import { Fragment, type Node, Slice } from "prosemirror-model";
import { Plugin } from "prosemirror-state";
import { marksOf, nodes, schema } from "../stored/schema";

/** The words of all blocks, joined into one line. */
function wordsOf(content: Fragment): Fragment {
  let words = Fragment.empty;
  content.descendants((node) => {
    if (!node.inlineContent) return true;
    const space = words.size > 0 && node.content.size > 0 ? Fragment.from(schema.text(" ")) : Fragment.empty;
    words = words.append(space).append(node.content);
    return false;
  });
  return words.size > 0 || !content.firstChild?.isInline ? words : content;
}

/** The text as one line without a tag of its own. */
export const asLine = (doc: Node): Node => {
  const only = doc.childCount === 1 ? doc.firstChild! : null;
  if (only && only.type === nodes.paragraph && !only.attrs.p) return doc;
  return doc.copy(Fragment.from(nodes.paragraph!.create(null, wordsOf(doc.content))));
};

const withoutPictures = (words: Fragment) =>
  Fragment.from(words.content.filter(({ type }) => type !== nodes.image));

/**
 * For fields of one line: nothing that is pasted or dropped there begins another, and no words keep looks that wouldn't
 * be stored. Only where learners don't type them, letters may be raised or lowered.
 */
export const oneLine = (isTyped: boolean) => {
  const lost = Object.values(marksOf).filter(
    (mark) => isTyped || (mark !== marksOf.sub && mark !== marksOf.sup),
  );
  return new Plugin({
    props: {
      transformPasted: ({ content }) => new Slice(withoutPictures(wordsOf(content)), 0, 0),
    },
    filterTransaction: ({ doc }) => doc.childCount === 1 && doc.firstChild!.type === nodes.paragraph,
    appendTransaction(transactions, _, { doc, tr }) {
      if (!transactions.some(({ docChanged }) => docChanged)) return null;
      for (const mark of lost) tr.removeMark(0, doc.content.size, mark);
      return tr.docChanged ? tr : null;
    },
  });
};
