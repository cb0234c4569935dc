/**
 * Forms plurals of lower-case text and spells whole numbers out, so that two spellings of one
 * answer can be compared as text. Plurals come from a table of irregular nouns first and from
 * spelling rules otherwise. Number words are built by recursion, splitting at the largest scale
 * that fits.
 */
const IRREGULAR: Record<string, string | undefined> = {
  analysis: "analyses",
  axis: "axes",
  bacterium: "bacteria",
  basis: "bases",
  calf: "calves",
  child: "children",
  crisis: "crises",
  criterion: "criteria",
  echo: "echoes",
  foot: "feet",
  fungus: "fungi",
  goose: "geese",
  half: "halves",
  hero: "heroes",
  hypothesis: "hypotheses",
  knife: "knives",
  leaf: "leaves",
  life: "lives",
  loaf: "loaves",
  man: "men",
  matrix: "matrices",
  medium: "media",
  mouse: "mice",
  nucleus: "nuclei",
  person: "people",
  phenomenon: "phenomena",
  potato: "potatoes",
  quiz: "quizzes",
  radius: "radii",
  shelf: "shelves",
  stimulus: "stimuli",
  thief: "thieves",
  tomato: "tomatoes",
  tooth: "teeth",
  vertex: "vertices",
  wife: "wives",
  wolf: "wolves",
  woman: "women",
};

/**
 * The text with its last word in the plural; the text is in lower case. Words of one or two letters stay: "a" is no
 * noun, and "as" no plural.
 */
export function pluralForm(text: string): string {
  // Only letters at the very end match: "red apple" becomes "red apples", while "item 7" stays as
  // it is.
  return text.replace(/\b[a-z]{3,}$/, (word) => {
    // The own-property test keeps a word such as "constructor" from finding an inherited member.
    if (Object.hasOwn(IRREGULAR, word)) return IRREGULAR[word]!;
    if (/[^aeiou]y$/.test(word)) return `${word.slice(0, -1)}ies`;
    return /(s|x|z|ch|sh)$/.test(word) ? `${word}es` : `${word}s`;
  });
}

const SMALL =
  "zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen nineteen".split(
    " ",
  );
/**
 * Indexed by the tens digit. The dashes fill places 0 and 1, since numbers below twenty come from
 * SMALL.
 */
const TENS = "- - twenty thirty forty fifty sixty seventy eighty ninety".split(" ");
/**
 * Largest first, because the search takes the first scale that fits.
 */
const SCALES = [
  [1e12, "trillion"],
  [1e9, "billion"],
  [1e6, "million"],
  [1e3, "thousand"],
  [100, "hundred"],
] as const;

/** A whole number in words: "one hundred twenty-three". */
export function numberWords(number: number): string {
  if (number < 0) return `minus ${numberWords(-number)}`;
  if (number < 20) return SMALL[number]!;
  // Below 100 no scale fits, and the empty name leads to the tens: 42 has count 4 and rest 2,
  // "forty-two".
  const [scale, name] = SCALES.find(([size]) => number >= size) ?? [10, ""];
  const count = Math.floor(number / scale);
  const rest = number % scale;
  if (!name) return TENS[count]! + (rest ? `-${SMALL[rest]}` : "");
  return `${numberWords(count)} ${name}${rest ? ` ${numberWords(rest)}` : ""}`;
}
