import { getAvailableLanguage } from "../../../assessment/authored/questions";
import { outcomeOf, payloadOf } from "../../../components/outcome";
import { emptyField, suggestionField } from "../../../components/suggestions/field";
import { change, state, update } from "../store";
import { codeIn, entryOf, fallbackLanguages, languageText } from "./languages";
import type { DetailsState } from "./state";

export const setDetails = (details: Partial<DetailsState>): void =>
  update({ details: { ...state().details, ...details } });

/** Without an answer, authors can write in English. */
export async function loadLanguages(): Promise<void> {
  const named = payloadOf(await outcomeOf(getAvailableLanguage()))?.languages ?? [];
  setDetails({ languages: named.length > 0 ? named : fallbackLanguages });
}

const languages = () => state().details.languages ?? fallbackLanguages;
const shown = () => languageText(state().question.languageCode, languages());

export const languageField = suggestionField({
  field: () => state().details.language ?? emptyField,
  change(part) {
    const { language } = state().details;
    // The field may have been left before this comes.
    if (language) setDetails({ language: { ...language, ...part } });
  },
  /** Suggests all languages until the author types something else. */
  async source(typed) {
    const entries = languages().map(entryOf);
    const isMeant = (entry: string) => entry.toLowerCase().includes(typed.toLowerCase());
    const meant = typed === shown() ? entries : entries.filter(isMeant);
    return meant.map((entry) => ({ title: entry, label: entry }));
  },
  pause: 0,
  choose: ({ title = "" }) => take(title),
});

function take(text: string): void {
  if (text !== shown()) change({ languageCode: codeIn(text, languages()) });
}

export function openLanguage(): void {
  if (state().details.language) return;
  setDetails({ language: { ...emptyField, text: shown() } });
  void languageField.suggest();
}

export function leaveLanguage(): void {
  const { language } = state().details;
  if (!language) return;
  languageField.close();
  setDetails({ language: null });
  take(language.text);
}
