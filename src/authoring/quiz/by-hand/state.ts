import type { AuthoredQuestion } from "../../../assessment/authored";
import type { Outcome } from "../../../components/outcome";
import { removeHtmlFromContent } from "../../../runtime/formatting";
import type { Quiz } from "../quiz";

/** The questions about one concept, among which the author chooses those of a set. */
export interface QuestionList {
  /** Of the concept; "" while the list is closed. */
  encodedID: string;
  /** A question that the page's address asks for. It is chosen, though the quiz may not have it yet. */
  wantedID: string;
  /** In the order of the page, which is the one that learners get. */
  rows: Outcome<QuestionRow[]>;
  sorting: Sorting | null;
  /** The question whose preview is open, and those whose previews have been loaded. */
  openedID: string;
  loadedIDs: readonly string[];
  isChanged: boolean;
}

export interface QuestionRow {
  id: string;
  /** HTML of its author, on one line. */
  title: string;
  type: string;
  difficulty: string;
  /** A member's id. */
  owner: string;
  author: string;
  isChosen: boolean;
}

export const COLUMNS = { type: "Type", difficulty: "Difficulty", author: "Author" };
type Column = keyof typeof COLUMNS;

export interface Sorting {
  column: Column;
  isDescending: boolean;
}

export const closedList: QuestionList = {
  encodedID: "",
  wantedID: "",
  rows: "waiting",
  sorting: null,
  openedID: "",
  loadedIDs: [],
  isChanged: false,
};

const MOST_ROWS = 500;

/** The quiz's own questions come first, in its order. */
export function rowsOf(questions: AuthoredQuestion[], ownIDs: string[], wantedID = ""): QuestionRow[] {
  const rows = questions.map((question) => rowOf(question, ownIDs.includes(question._id)));
  const own = ownIDs.flatMap((id) => rows.find((row) => row.id === id) ?? []);
  const others = rows.filter((row) => !row.isChosen).reverse();
  const wanted = others.filter(({ id }) => id === wantedID).map((row) => ({ ...row, isChosen: true }));
  const rest = others.filter(({ id }) => id !== wantedID);
  return [...own, ...wanted, ...rest].slice(0, MOST_ROWS);
}

function rowOf({ _id, questionData, questionType, tags, owner = {} }: AuthoredQuestion, isChosen: boolean) {
  const { uID = "", firstName = "", lastName = "", asmtGroups = [] } = owner;
  const type = questionType?.name ?? "";
  const str = questionData?.stem?.displayText ?? "";
  return {
    id: _id,
    title: removeHtmlFromContent({ str, questionType: type, previewFlag: true }),
    type,
    difficulty: tags?.level ?? "",
    owner: String(uID),
    author: asmtGroups[0] === "zembra" ? "Zembra" : `${firstName} ${lastName}`.trim(),
    isChosen,
  };
}

/** The questions that the stored quiz has for one of its sets. */
export function questionsOfSet({ itemsInput, totalItems }: Quiz, encodedID: string): string[] {
  let start = 0;
  for (const { encodedID: id, count, items } of itemsInput) {
    // Of those that were picked by hand, some may have been deleted since.
    const own = items?.length
      ? items.filter((item) => totalItems.includes(item))
      : totalItems.slice(start, start + count);
    if (id === encodedID) return own;
    start += own.length;
  }
  return [];
}

/** Rows that say the same in the column stand together, and keep their order. */
export function sorted(rows: readonly QuestionRow[], { column, isDescending }: Sorting): QuestionRow[] {
  const names = [...new Set(rows.map((row) => row[column]))].sort();
  if (isDescending) names.reverse();
  return names.flatMap((name) => rows.filter((row) => row[column] === name));
}

export const chosenIn = (rows: readonly QuestionRow[]) => rows.filter(({ isChosen }) => isChosen);

/** The rows of a list of questions by their ids, as other scripts know them. */
export const rowMap = (rows: readonly QuestionRow[]) =>
  Object.fromEntries(rows.map(({ id, isChosen, ...row }) => [id, { ...row, selected: isChosen }]));
