import { Fragment, type Node, Slice } from "prosemirror-model";
import { Plugin } from "prosemirror-state";
import { nodes, schema } from "../stored/schema";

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

/** For fields of one line: nothing that is pasted or dropped there begins another. */
export const oneLine = new Plugin({
  props: {
    transformPasted: (slice) => new Slice(wordsOf(slice.content), 0, 0),
  },
  filterTransaction: ({ doc }) => doc.childCount === 1 && doc.firstChild!.type === nodes.paragraph,
});
