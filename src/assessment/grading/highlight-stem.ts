import { inert } from "../../platform/markup";
import { encodeHTML } from "../../runtime/markup-text";
import { isMarkup } from "./answer-markup";

const MARKER = "@@ANS_SEQ@@";
const FRAMES = /<iframe.*iframe>/;
/** Each of them is one word. */
const FORMULAS = ".x-zembra-mathEditor, .x-zembra-mathjax";

/** An accepted answer as it is shown in the stem. */
export interface ShownAnswer {
  answer: string;
  ansSeq?: number;
}

/**
 * Puts the answers back into their text and makes every word something to choose. `optionObj` holds each
 * answer's HTML under the `data-key` of its span.
 */
export function highlightStem(stem: string, answers: ShownAnswer[]) {
  const optionObj: Record<string, string> = {};
  const spans = answers.map(({ answer, ansSeq }, index) => {
    const key = `data_${index + 1}`;
    const hasMarkup = isMarkup(answer);
    const formula = hasMarkup && inert(answer).querySelector<HTMLElement>(".x-zembra-mathEditor");
    const isBlock = formula && formula.dataset.mathClass === "x-zembra-block-math";
    const content = hasMarkup ? answer : encodeHTML(answer);
    const classes = `answerTextNode textNode${isBlock ? " block-math-content" : ""}`;
    optionObj[key] = content;
    return `<span class="${classes}" data-seq="${ansSeq ?? ""}" data-key="${key}">${content}</span>`;
  });

  // All markers at once, since an answer may itself read like a marker.
  let text = stem.replaceAll(MARKER, () => spans.shift() ?? "");
  while (FRAMES.test(text)) text = text.replace(FRAMES, "");
  const words = inert(text.trim().replace(/&nbsp;/gi, " "));
  // With a picture among the answers, all can be chosen. Otherwise it would be the only one that takes a tap.
  const hasPicture = answers.some(({ answer }) => answer.includes("<img"));
  makeWords(words, hasPicture ? `${FORMULAS}, img` : FORMULAS);
  return { stem: words.innerHTML, optionObj };
}

function makeWords(parent: Element, pieces: string): void {
  for (const node of [...parent.childNodes]) {
    if (node instanceof Text) node.replaceWith(...wordsOf(node));
    else if (!(node instanceof Element)) node.remove();
    else if (node.matches(pieces)) {
      const word = makeWord(node);
      node.replaceWith(word);
      word.append(node);
    } else if (!node.matches(".answerTextNode")) makeWords(node, pieces);
  }
}

/** What stands between two spaces is one word. The spaces stay where the author set them: none before a full stop. */
function wordsOf(text: Text): (Element | string)[] {
  const pieces = text.data.split(/( |^\s+|\s+$)/);
  return pieces.map((piece) => (piece.trim() ? makeWord(text, piece.trim()) : piece));
}

function makeWord(node: Node, content = ""): Element {
  const word = node.ownerDocument!.createElement("span");
  word.className = "textNode";
  word.textContent = content;
  return word;
}
