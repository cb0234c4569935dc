import { remembering, type SuggestionField, suggestionField } from "../../components/suggestions/field";
import { searchHints } from "../../content/search";
import { suggestionsOf } from "./suggestions";

interface Screen {
  field(): SuggestionField;
  change(change: Partial<SuggestionField>): void;
  /** Searches for the text in the field. */
  search(): void;
}

export type SearchActions = ReturnType<typeof searchField>;

const PRACTICES = { artifactType: "asmtpractice", pageSize: 10 };
const SUBJECTS = ["MAT", "SCI", "ELA"];

const practices = remembering(async (typed) => {
  if (!typed) return [];
  const { hits } = await searchHints(typed, PRACTICES);
  return suggestionsOf(hits ?? [], typed, SUBJECTS);
});

/** A search field that suggests concepts while somebody types. The screen holds its state, and draws it. */
export function searchField({ field, change, search }: Screen) {
  const actions = suggestionField({ field, change, source: practices, pause: 500, choose: search });
  return {
    ...actions,
    submit(): void {
      actions.close();
      search();
    },
  };
}
