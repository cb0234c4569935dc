/** "Hello, World!" becomes "hello-world". */
export const slugify = (text: string): string =>
  text
    .toLowerCase()
    .replace(/[^a-z\d\s]/g, "")
    .replace(/\s/g, "-");

const word = /[a-z\d\u00c0-\u00ff]+[^\s-]*/gi;
const smallWord = /^(an?|and|as|at|but|by|en|for|if|in|nor|of|on|or|per|the|to|vs?\.?|via)$/i;

/** "the lord of the rings" becomes "The Lord of the Rings"; "iPhone" stays. */
export const toTitleCase = (text: string): string =>
  text.replace(word, (found, start: number) => {
    if (smallWord.test(found) && isInside(text, start, start + found.length)) return found.toLowerCase();
    return /[A-Z]|\../.test(found.slice(1)) ? found : found[0]!.toUpperCase() + found.slice(1);
  });

/**
 * Whether a word stands inside a title. Small words there stay in lower case, but not at either end, after a colon, or
 * at the start of a compound.
 */
function isInside(text: string, start: number, end: number): boolean {
  const before = text[start - 1] ?? "";
  return (
    start > 0 &&
    end < text.length &&
    text[start - 2] !== ":" &&
    (text[end] !== "-" || before === "-") &&
    /[\s-]/.test(before)
  );
}
