/**
 * Builds the record of tips that a sheet carries: the wording of each, whether it was shown, and
 * whether another follows. `freshHints` joins `texts` with `modal`, while `readHints` takes up a
 * stored record only if it has a text for each id. `TipId` comes from the keys that `texts`
 * returns, so a tip added there is required of stored records, too.
 */
interface Hint {
  text: string;
  seen: boolean;
  /** Another tip follows it. */
  modal: boolean;
}

export type Hints = Record<TipId, Hint>;
export type TipId = keyof ReturnType<typeof texts>;

/** The tips that are followed by another one. */
const modal = new Set<string>([
  "ADDHINT2",
  "ADDHINT4",
  "SUBHINT2",
  "SUBHINT3",
  "SUBHINT4",
  "MULHINT2",
  "MULHINT4",
  "DIVHINT2",
  "DIVHINT4",
]);

function texts(phone: boolean) {
  const go = phone ? "Tap here" : "Click here or use arrow keys";
  const first = "Type in the digit you want to enter here.";
  const carry = `${go} to perform a carry over.`;
  const carried = "Type the digit that is carried over from the previous place value.";
  const units = "Enter the units digit number here.";
  return {
    ADDHINT1: first,
    ADDHINT2: carry,
    ADDHINT3: carried,
    ADDHINT4: "Enter the units digit number of the above sum here.",
    SUBHINT1: first,
    SUBHINT2: `${go} to perform a borrow.`,
    SUBHINT3: `Press ${phone ? "/" : "'c'"} on your keyboard to cross this digit.`,
    SUBHINT4: "Type the replacement digit.",
    SUBHINT5: "Type the digit that is borrowed from the left.",
    MULHINT1: first,
    MULHINT2: carry,
    MULHINT3: carried,
    MULHINT4: units,
    DIVHINT1: first,
    DIVHINT2: carry,
    DIVHINT3: carried,
    DIVHINT4: units,
  };
}

/** The tips, none of them seen yet. */
export function freshHints(phone: boolean): Hints {
  const entries = Object.entries(texts(phone)).map(([id, text]) => [
    id,
    { text, seen: false, modal: modal.has(id) },
  ]);
  return Object.fromEntries(entries);
}

/** The tips as they were stored; null for a text that doesn't hold them all. */
export function readHints(stored: string | null): Hints | null {
  try {
    // Without a stored text this yields null; reading a tip from it throws, so it ends in the
    // catch like malformed JSON.
    const hints = JSON.parse(stored ?? "null");
    // Both wordings have the same keys, so either can serve as the list. Only the texts are
    // tested; `seen` and `modal` are taken as stored.
    const isWhole = Object.keys(texts(false)).every((id) => typeof hints[id].text === "string");
    return isWhole ? hints : null;
  } catch {
    return null;
  }
}
