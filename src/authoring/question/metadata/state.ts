import type { Suggestion, SuggestionField } from "../../../components/suggestions/field";
import type { Language } from "./languages";

/** What "Question Details" knows beside the question itself. */
export interface DetailsState {
  /** Whether all details show, or only the first ones. */
  showsMore: boolean;
  /** Null until the service has named them. */
  languages: Language[] | null;
  /** Null unless the author is in the field. */
  language: SuggestionField<Suggestion> | null;
  /** The list of ids that has its field open, and what is typed there. */
  adding: { id: string; text: string } | null;
}

export const firstDetails: DetailsState = {
  showsMore: false,
  languages: null,
  language: null,
  adding: null,
};
