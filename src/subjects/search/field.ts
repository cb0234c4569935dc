import { searchHints } from "../../content/search";
import { latest } from "../../platform/latest";
import { log } from "../../runtime/log";
import { type Suggestion, suggestionsOf } from "./suggestions";

/** What a search field knows. */
export interface SearchField {
  text: string;
  /** What was typed when the suggestions were asked for. */
  typed: string;
  /** The list is closed when there are none. */
  suggestions: Suggestion[];
  /** The place of the one that the keys have come to; -1 for none. */
  marked: number;
  isAsking: boolean;
}

export const emptyField: SearchField = { text: "", typed: "", suggestions: [], marked: -1, isAsking: false };

interface Screen {
  field(): SearchField;
  change(change: Partial<SearchField>): void;
  /** Looks for what stands in the field. */
  search(): void;
}

export type FieldActions = ReturnType<typeof searchField>;

/** Milliseconds after the last key. */
const PAUSE = 500;
const PRACTICES = { artifactType: "asmtpractice", pageSize: 10 };
const SUBJECTS = ["MAT", "SCI", "ELA"];

/** By what was typed, for the life of the page. */
const known = new Map<string, Suggestion[]>();

/** A search field that suggests concepts while somebody types. The screen holds its state, and draws it. */
export function searchField({ field, change, search }: Screen) {
  const ask = latest();
  let pause: ReturnType<typeof setTimeout> | undefined;

  function close(): void {
    clearTimeout(pause);
    ask();
    change({ suggestions: [], marked: -1, isAsking: false });
  }

  async function suggest(): Promise<void> {
    const isLatest = ask();
    const typed = field().text.trim();
    if (!typed) return;
    if (!known.has(typed)) {
      change({ isAsking: true });
      try {
        const { hits } = await searchHints(typed, PRACTICES);
        if (hits?.length) known.set(typed, suggestionsOf(hits, typed, SUBJECTS));
      } catch (error) {
        // One can search without them.
        log(error);
      }
    }
    if (isLatest()) change({ typed, suggestions: known.get(typed) ?? [], marked: -1, isAsking: false });
  }

  return {
    close,

    type(text: string): void {
      clearTimeout(pause);
      pause = setTimeout(suggest, PAUSE);
      change({ text, ...(text.trim() === "" && { suggestions: [], isAsking: false }) });
    },

    /** To the next suggestion or the one before, round and round; its title then stands in the field. */
    move(step: 1 | -1): void {
      const { suggestions, marked } = field();
      const count = suggestions.length;
      if (count === 0) return;
      const next = marked < 0 && step < 0 ? count - 1 : (marked + step + count) % count;
      change({ marked: next, text: suggestions[next]!.title });
    },

    pick({ title }: Suggestion): void {
      change({ text: title });
      close();
      search();
    },

    submit(): void {
      close();
      search();
    },
  };
}
