import { emptyField, type Suggestion, type SuggestionField } from "../../components/suggestions/field";
import type { Browsing } from "./standards/state";

/** A concept with the collection in which it was chosen. */
export interface PickedConcept {
  encodedID: string;
  title?: string;
  branchName?: string;
  collectionHandle?: string;
  collectionCreatorID?: string | number;
  absoluteHandle?: string;
}

/** Something that a picker offers. Without a title it is a step. */
export interface Choice extends Suggestion {
  /** An encoded id, the code of a grade or the id of a standard. */
  id?: string;
  concept?: PickedConcept;
}

/** What all pickers of a page share: somebody types into one of them at a time. */
export interface PickersState {
  /** The id of the picker in which somebody types. */
  open: string;
  field: SuggestionField<Choice>;
  /** The ids of the concept pickers that look among the member's own concepts. */
  inLibrary: readonly string[];
  /** Titles of standards and concepts by id. One whose title can't be found is shown by its id. */
  titles: Readonly<Record<string, string>>;
  /** The dialog with all standards; null while it is closed. */
  browsing: Browsing | null;
}

export const firstPickers: PickersState = {
  open: "",
  field: emptyField,
  inLibrary: [],
  titles: {},
  browsing: null,
};
