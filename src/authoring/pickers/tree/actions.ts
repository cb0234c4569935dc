import { questionsByConcept, questionsIn } from "../../../assessment/quiz-questions";
import { getQuestionCount, getQuestionCountOfConcepts } from "../../../assessment/quizzes";
import { outcomeOf, payloadOf } from "../../../components/outcome";
import { emptyField, remembering, suggestionField } from "../../../components/suggestions/field";
import {
  type Collection,
  getCollectionDetail,
  getPublishedCollections,
  getSubjects,
  searchPublishedConcepts,
} from "../../../content/collections";
import { searchHints } from "../../../content/search";
import { latest } from "../../../platform/latest";
import { soonest } from "../../../runtime/requests/seen-reply";
import {
  type ChosenConcept,
  type ConceptLine,
  chosenOf,
  hasNewConcepts,
  type KnownSet,
  RESULTS_PER_PAGE,
  setsOf,
  type TreeState,
  withConcept,
} from "./state";

export interface TreeScreen {
  state(): TreeState;
  change(change: Partial<TreeState>): void;
  /** The quiz's own sets first, as they stood there, and then what was ticked. */
  select(concepts: ChosenConcept[]): void;
  /** Closes the dialog that the picker stands in. */
  close(): void;
  /** Keeps the quiz, and leaves for the question builder. */
  createQuestions(): void;
}

export type TreeActions = ReturnType<typeof treeActions>;

/** The subjects that have no questions. */
const HIDDEN = ["SOC", "TEC", "ENG"];

const titles = remembering(async (typed) => {
  if (!typed) return [];
  const { hits = [] } = await searchHints(typed, { pageSize: 10 });
  return hits.map(({ title }) => {
    const short = title.replace(/ practice$/i, "");
    return { title: short, label: short };
  });
});

export function treeActions({ state, change, select, close, createQuestions }: TreeScreen) {
  const ask = latest();

  async function loadSubjects(): Promise<void> {
    change({ subjects: "waiting" });
    const listed = async () => {
      const { subjects = [], offset, limit } = await getSubjects();
      return subjects.slice(offset, limit).filter(({ shortname }) => !HIDDEN.includes(shortname));
    };
    change({ subjects: await outcomeOf(listed()) });
  }

  async function loadCollections(): Promise<void> {
    change({ collections: "waiting" });
    const listed = soonest(getPublishedCollections()).then(({ collections = [] }) => collections);
    change({ collections: await outcomeOf(listed) });
  }

  /** The first count of a concept holds, so that no number changes under the author's eyes. */
  const learnCounts = (counts: Record<string, number>) =>
    change({ counts: { ...counts, ...state().counts } });

  async function loadBranch(branch: Collection): Promise<void> {
    const keep = (outcome: TreeState["branches"][string]) =>
      change({ branches: { ...state().branches, [branch.handle]: outcome } });
    keep("waiting");
    const listed = async () => {
      const [{ questionsCount }, { collection }] = await Promise.all([
        getQuestionCount(branch.handle),
        getCollectionDetail({ handle: branch.handle, creatorID: branch.creatorID ?? 3 }),
      ]);
      learnCounts(questionsByConcept(questionsCount));
      return collection.contains ?? [];
    };
    keep(await outcomeOf(listed()));
  }

  const isUnfolded = (name: string) => state().unfolded.includes(name);

  function fold(name: string): void {
    const { unfolded } = state();
    change({ unfolded: isUnfolded(name) ? unfolded.filter((one) => one !== name) : [...unfolded, name] });
  }

  async function showPage(page: number): Promise<void> {
    const isLatest = ask();
    const search = state().search!;
    const keep = (outcome: NonNullable<TreeState["search"]>["pages"][number], total = search.total) =>
      change({ search: { ...search, page, total, pages: { ...search.pages, [page]: outcome } } });
    const known = search.pages[page];
    if (known && payloadOf(known)) {
      change({ search: { ...search, page } });
      return;
    }
    keep("waiting");
    let total = search.total;
    const listed = async () => {
      const reply = await searchPublishedConcepts(search.term, (page - 1) * RESULTS_PER_PAGE);
      const concepts = (reply.collections ?? []).slice(0, RESULTS_PER_PAGE);
      total = reply.total ?? concepts.length;
      const ids = [...new Set(concepts.map(({ encodedID }) => encodedID))];
      if (ids.length > 0) {
        const { questionsCount = [], privateQuestionsCount } = await getQuestionCountOfConcepts(ids);
        learnCounts(
          Object.fromEntries(
            questionsCount.map((counts) => [counts.encodedID, questionsIn(counts, privateQuestionsCount)]),
          ),
        );
      }
      return concepts;
    };
    const outcome = await outcomeOf(listed());
    if (isLatest()) keep(outcome, total);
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
    ask();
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

  return {
    field,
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
      if (!payloadOf(state().subjects)) void loadSubjects();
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
