import { questionsByConcept, questionsIn } from "../../../assessment/authored/quiz-questions";
import {
  type ConceptCounts,
  getQuestionCount,
  getQuestionCountOfConcepts,
} from "../../../assessment/authored/quizzes";
import { outcomeOf, payloadOf } from "../../../components/outcome";
import {
  type Collection,
  getCollectionDetail,
  getPublishedCollections,
  getSubjects,
  searchPublishedConcepts,
} from "../../../content/collections";
import { latest } from "../../../platform/latest";
import { soonest } from "../../../runtime/requests/seen-reply";
import { RESULTS_PER_PAGE, type TreeState } from "./state";

export interface TreeStore {
  state(): TreeState;
  change(change: Partial<TreeState>): void;
}

/** The subjects that have no questions. */
const HIDDEN = ["SOC", "TEC", "ENG"];

/** The numbers of questions by encoded id, for the concepts that a search has found. */
export const countsIn = ({ questionsCount = [], privateQuestionsCount }: ConceptCounts) =>
  Object.fromEntries(
    questionsCount.map((counts) => [counts.encodedID!, questionsIn(counts, privateQuestionsCount)]),
  );

/** Asks for what the tree and the search show. */
export function treeLoading({ state, change }: TreeStore) {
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
        learnCounts(countsIn(await getQuestionCountOfConcepts(ids)));
      }
      return concepts;
    };
    const outcome = await outcomeOf(listed());
    if (isLatest()) keep(outcome, total);
  }

  return {
    learnCounts,
    loadSubjects,
    loadCollections,
    loadBranch,
    showPage,
    /** Ignores what a search that is still running will find. */
    dropSearch: () => void ask(),
  };
}
