import type { Outcome } from "../../../components/outcome";
import type { ListedStandard, ListedStandards, StandardBoard } from "../../../content/standards";

/** Stands for no choice among subjects, grades and boards. */
export const ALL = "All";

/** What the dialog with all standards knows. */
export interface Browsing {
  /** The id of the picker that gets what is chosen. */
  picker: string;
  /** The text to search for, from the picker's field. */
  title: string;
  subject: string;
  grade: string;
  /** The board's long name. */
  board: string;
  /** What there is to choose from. */
  subjects: readonly string[];
  grades: readonly string[];
  boards: readonly StandardBoard[];
  page: number;
  found: Outcome<ListedStandards>;
  /** Ticked standards stay so while other pages of the list show. */
  ticked: readonly ListedStandard[];
  /** "Add" was pressed with nothing ticked. */
  isMissingOne: boolean;
}

/** What a reply holds of the subject, the grade and the board that are chosen. */
export function rowsOf({ standards = [] }: ListedStandards, { subject, grade, board }: Browsing) {
  return standards.filter(
    (standard) =>
      (subject === ALL || standard.subject === subject) &&
      (grade === ALL || standard.grades?.includes(grade)) &&
      (board === ALL || standard.standardBoard?.longname === board),
  );
}
