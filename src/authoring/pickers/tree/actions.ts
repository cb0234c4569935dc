import { payloadOf } from "../../../components/outcome";
import { emptyField, remembering, suggestionField } from "../../../components/suggestions/field";
import type { Collection } from "../../../content/collections";
import { searchHints } from "../../../content/search";
import { type TreeStore, treeLoading } from "./loading";
import {
  type ChosenConcept,
  type ConceptLine,
  chosenOf,
  hasNewConcepts,
  type KnownSet,
  setsOf,
  withConcept,
} from "./state";

export interface TreeScreen extends TreeStore {
  /** Takes the selection: first the quiz's own sets in their order, then what was ticked. */
  select(concepts: ChosenConcept[]): void;
  /** Closes the dialog that the picker stands in. */
  close(): void;
  /** Saves the quiz, and leaves for the question builder. */
  createQuestions(): void;
}

export type TreeActions = ReturnType<typeof treeActions>;

const titles = remembering(async (typed) => {
  if (!typed) return [];
  const { hits = [] } = await searchHints(typed, { pageSize: 10 });
  return hits.map(({ title }) => {
    const short = title.replace(/ practice$/i, "");
    return { title: short, label: short };
  });
});

export function treeActions({ state, change, select, close, createQuestions }: TreeScreen) {
  const loading = treeLoading({ state, change });
  const { learnCounts, loadSubjects, loadCollections, loadBranch, showPage, dropSearch } = loading;

  const isUnfolded = (name: string) => state().unfolded.includes(name);

  function fold(name: string): void {
    const { unfolded } = state();
    change({ unfolded: isUnfolded(name) ? unfolded.filter((one) => one !== name) : [...unfolded, name] });
  }

  function search(): void {
    field.close();
    const term = state().field.text.trim();
    change({ isTermMissing: term === "" });
    if (term === "") return;
    change({ search: { term, page: 1, total: 0, pages: {} } });
    void showPage(1);
  }

  function closeSearch(): void {
    dropSearch();
    field.close();
    change({ search: null, field: emptyField, isTermMissing: false });
  }

  const field = suggestionField({
    field: () => state().field,
    change: (part) => change({ field: { ...state().field, ...part } }),
    source: titles,
    pause: 250,
    choose: search,
  });

  /** The subjects, when nobody has asked for them yet. */
  function prepare(): void {
    if (!payloadOf(state().subjects)) void loadSubjects();
  }

  return {
    field,
    prepare,
    learnCounts,
    fold,
    loadSubjects,
    loadCollections,
    loadBranch,
    search,
    showPage,
    closeSearch,
    createQuestions,

    /** Prepares the picker for a quiz; its dialog is the screen's. */
    open(sets: readonly KnownSet[]): void {
      closeSearch();
      change({ selection: setsOf(sets), unfolded: [] });
      prepare();
    },

    openSubject(shortname: string): void {
      fold(shortname);
      if (isUnfolded(shortname) && !payloadOf(state().collections)) void loadCollections();
    },

    openBranch(branch: Collection): void {
      fold(branch.handle);
      const known = state().branches[branch.handle];
      if (isUnfolded(branch.handle) && !(known && (known === "waiting" || payloadOf(known))))
        void loadBranch(branch);
    },

    tick(line: ConceptLine, isTicked: boolean): void {
      change({ selection: withConcept(state(), line, isTicked) });
    },

    select(): void {
      if (!hasNewConcepts(state())) return;
      const concepts = chosenOf(state());
      closeSearch();
      close();
      select(concepts);
    },

    close(): void {
      closeSearch();
      close();
    },
  };
}
