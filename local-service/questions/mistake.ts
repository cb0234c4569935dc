import type { ServedQuestion } from "./served.ts";

/** An answer that is almost right, as the page would send it: JSON text. */
export function wrongInputOf({ question, draft, prepared }: ServedQuestion): string {
  const right: any[] = JSON.parse(prepared.rightInput);
  const { responseObjects = [], stem } = prepared.shown;
  const other = () => responseObjects.find(({ optionKey }) => !right.includes(optionKey))?.optionKey;
  const typed = draft && "mistakes" in draft ? (draft.mistakes ?? []).map(([text]) => text) : [];
  const mistakes: Partial<Record<typeof question.type, () => unknown[]>> = {
    "select-all-that-apply": () => [right[0], other()],
    // Some mistakes lead to the right answer with some numbers, and can't be used then.
    "short-answer": () => [typed.find((text) => !prepared.key.answer.includes(text)) ?? "?"],
    "fill-in-the-blanks": () => [...right.slice(0, -1), "?"],
    "highlight-the-words": () => [
      ...right.slice(1),
      { answer: firstWord(stem.displayText), ansSeq: null, index: 1 },
    ],
    "drag-and-drop": () => swapped(right),
  };
  return JSON.stringify(mistakes[question.type]?.() ?? [other()]);
}

const firstWord = (text: string) =>
  text
    .replace(/<[^>]+>/g, " ")
    .trim()
    .split(/\s/, 1)[0];

/** The first item lies where one of another group belongs, and that one in its place. */
function swapped(pairs: { category: string; item: string }[]): unknown[] {
  const [first] = pairs;
  const stray = pairs.find(({ category }) => category !== first?.category);
  return pairs.map((pair) => {
    if (pair === first) return { ...pair, category: stray?.category };
    return pair === stray ? { ...pair, category: first?.category } : pair;
  });
}
