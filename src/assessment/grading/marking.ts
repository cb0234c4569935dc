import type { QuestionTypeName } from "../records";

/** Whether a learner's entry means the correct one. */
export type Same = (userEntry: unknown, correctEntry: unknown) => boolean;

export interface Marks {
  correct: boolean;
  /** One result for each of the learner's entries; none where only the whole answer counts. */
  entries: boolean[];
  /** The correct entries that the learner found, and those that stayed open. */
  found: any[];
  missed: any[];
}

/** The marks of an answer that is right without a comparison. */
export const WELCOME: Marks = { correct: true, entries: [], found: [], missed: [] };

/** Compares the two lists by the rule of the question's type; both may be put in order. */
export function markAnswer(type: QuestionTypeName, user: unknown[], correct: unknown[], same: Same): Marks {
  switch (type) {
    case "select-all-that-apply":
    case "highlight-the-words":
      return markEntries(user, correct, same, { once: true });
    case "drag-and-drop":
      return markEntries(user, correct, (pair, other) => isSamePair(pair as Pair, other as Pair, same));
    case "fill-in-the-blanks":
      return markBlanks(user, correct, same);
    default:
      return { correct: areEqualPairs(user, correct, same), entries: [], found: [], missed: [] };
  }
}

type Pair = { category?: unknown; item?: unknown } | null;

/** Comparing the joined texts isn't enough: commas are ignored, so that "1,12" would equal "11,2". */
function isSamePair(pair: Pair, other: Pair, same: Same): boolean {
  return (
    same(`${pair?.category}`, `${other?.category}`) &&
    same(`${pair?.item}`, `${other?.item}`) &&
    same(`${pair?.category},${pair?.item}`, `${other?.category},${other?.item}`)
  );
}

/** Each of the learner's entries looks for a correct one, wherever it stands. */
function markEntries(user: unknown[], correct: unknown[], same: Same, { once = false } = {}): Marks {
  const places = new Set<number>();
  const entries = user.map((entry) => {
    const place = correct.findIndex((other, at) => !(once && places.has(at)) && same(entry, other));
    if (place >= 0) places.add(place);
    return place >= 0;
  });
  return {
    correct: allRight(entries, correct),
    entries,
    found: correct.filter((_, place) => places.has(place)),
    missed: correct.filter((_, place) => !places.has(place)),
  };
}

/** A blank may accept several variations. */
function markBlanks(user: unknown[], correct: unknown[], same: Same): Marks {
  const entries = user.map((entry, blank) =>
    [correct[blank]].flat().some((accepted) => same(entry, accepted)),
  );
  return { correct: allRight(entries, correct), entries, found: [], missed: [] };
}

function allRight(entries: boolean[], correct: unknown[]): boolean {
  return entries.length === correct.length && entries.every(Boolean);
}

/** Sorted first, since it doesn't matter which option was chosen first. */
function areEqualPairs(user: unknown[], correct: unknown[], same: Same): boolean {
  if (user.length !== correct.length || user.length === 0) return false;
  user.sort();
  correct.sort();
  return user.every((entry, place) => same(entry, correct[place]));
}
