import { latest } from "../../platform/latest";
import { log } from "../../runtime/log";

export interface Suggestion {
  /** What the field takes over. Without one it is a step, such as to look elsewhere, and what was typed stays. */
  title?: string;
  label: string;
  /** Below the label, smaller. */
  note?: string;
}

/** What a field that suggests knows. */
export interface SuggestionField<Item extends Suggestion = Suggestion> {
  text: string;
  /** What was typed when the suggestions were asked for. */
  typed: string;
  /** The list is closed when there are none. */
  suggestions: Item[];
  /** The place of the one that the keys have come to; -1 for none. */
  marked: number;
  isAsking: boolean;
}

export const emptyField: SuggestionField<never> = {
  text: "",
  typed: "",
  suggestions: [],
  marked: -1,
  isAsking: false,
};

/** Gives the suggestions for a text without blanks around it, also for none. */
export type Source<Item extends Suggestion> = (typed: string) => Promise<Item[]>;

interface Screen<Item extends Suggestion> {
  field(): SuggestionField<Item>;
  change(change: Partial<SuggestionField<Item>>): void;
  source: Source<Item>;
  /** Milliseconds after the last key until the source is asked. */
  pause: number;
  /** The field has taken over its title, and the list is closed. */
  choose(suggestion: Item): void;
}

export type FieldActions<Item extends Suggestion = Suggestion> = ReturnType<typeof suggestionField<Item>>;

/** A field that suggests while somebody types. The screen holds its state, and draws it. */
export function suggestionField<Item extends Suggestion>({
  field,
  change,
  source,
  pause,
  choose,
}: Screen<Item>) {
  const ask = latest();
  let waiting: ReturnType<typeof setTimeout> | undefined;

  function close(): void {
    clearTimeout(waiting);
    ask();
    change({ suggestions: [], marked: -1, isAsking: false });
  }

  /** Suggests at once. */
  async function suggest(): Promise<void> {
    clearTimeout(waiting);
    const isLatest = ask();
    const typed = field().text.trim();
    change({ isAsking: typed !== "" });
    // Without suggestions, one can still type.
    const suggestions = await source(typed).catch((error): Item[] => {
      log(error);
      return [];
    });
    if (isLatest()) change({ typed, suggestions, marked: -1, isAsking: false });
  }

  /** While the keys are in the list, the field shows a suggestion in place of what was typed. */
  const textOf = ({ title }: Item) => title ?? (field().marked < 0 ? field().text : field().typed);

  return {
    close,
    suggest,

    type(text: string): void {
      if (text.trim() === "") close();
      clearTimeout(waiting);
      waiting = setTimeout(suggest, pause);
      change({ text, marked: -1 });
    },

    /** To the next suggestion or the one before, round and round; its title then stands in the field. */
    move(step: 1 | -1): void {
      const { suggestions, marked } = field();
      const count = suggestions.length;
      if (count === 0) return;
      const next = marked < 0 && step < 0 ? count - 1 : (marked + step + count) % count;
      change({ marked: next, text: textOf(suggestions[next]!) });
    },

    pick(suggestion: Item): void {
      change({ text: textOf(suggestion) });
      close();
      choose(suggestion);
    },
  };
}

/** A source that is asked only once for what it knows, for as long as the page lives. */
export function remembering<Item extends Suggestion>(source: Source<Item>): Source<Item> {
  const known = new Map<string, Item[]>();
  return async (typed) => {
    const suggestions = known.get(typed) ?? (await source(typed));
    if (suggestions.length > 0) known.set(typed, suggestions);
    return suggestions;
  };
}
