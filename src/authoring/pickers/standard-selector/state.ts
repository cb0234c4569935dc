import type { ListedStandard } from "../../../content/standards";
import type { Browsing } from "../standards/state";

/** A standard as the field keeps it in its data. */
export interface AddedStandard {
  id: string;
  title: string;
}

export interface Selecting {
  /** What the last search found. */
  found: readonly ListedStandard[];
  isSuggesting: boolean;
  browsing: Browsing | null;
}

export const nothingFound: Selecting = { found: [], isSuggesting: false, browsing: null };

/** What to search for: the text behind the last comma. Empty where the field holds a gap. */
export function searchIn(text: string): string {
  const pieces = text.split(",").map((piece) => piece.trim());
  return pieces.includes("") ? "" : pieces.at(-1)!;
}

/**
 * The standards whose titles stand in the field's text. Standards of two boards may be called the same: the first gets the
 * first such title.
 */
export function namedIn(text: string, standards: readonly AddedStandard[]): AddedStandard[] {
  const pieces = (text: string) => `,${text.replace(/\s*,\s*/g, ",").trim()},`;
  let rest = pieces(text);
  return standards.filter(({ title }) => {
    const others = rest.replace(pieces(title), () => ",");
    const isNamed = others !== rest;
    rest = others;
    return isNamed;
  });
}

/** The suggestions: the first two standards of the first subject. */
export const nearest = (found: readonly ListedStandard[]): ListedStandard[] =>
  found.filter(({ subject }) => subject === found[0]?.subject).slice(0, 2);

export function withStandards(
  added: readonly AddedStandard[],
  more: readonly Partial<Pick<ListedStandard, "id" | "title">>[],
): AddedStandard[] {
  const all = [...added];
  for (const { id, title } of more)
    if (id && title && !all.some((one) => one.id === String(id))) all.push({ id: String(id), title });
  return all;
}

/** The dialog filters the standards found so far, and begins with the first one's subject, grade and board. */
export function browsingIn(found: readonly ListedStandard[], picker: string): Browsing {
  const subjects = [...new Set(found.map(({ subject }) => subject))];
  const grades = [...new Set(found.flatMap(({ grades }) => grades ?? []))];
  const boards = [...new Set(found.flatMap(({ standardBoard }) => standardBoard?.longname ?? []))];
  return {
    picker,
    title: "",
    subjects,
    grades,
    boards: boards.map((longname) => ({ id: longname, longname })),
    subject: subjects[0] ?? "",
    grade: grades[0] ?? "",
    board: boards[0] ?? "",
    page: 1,
    found: { payload: { standards: [...found] } },
    ticked: [],
    isMissingOne: false,
  };
}
