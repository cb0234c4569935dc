import type { CountedNode, TypeCounts } from "../../../assessment/authored";
import { questionsByConcept, questionsIn } from "../../../assessment/authored/quiz-questions";
import { closeModal } from "../../../platform/windows/modal";
import { withoutNulls } from "../../../platform/without-nulls";
import { type Elements, elementsOf } from "../../../runtime/elements-of";
import { resize } from "../../../runtime/frame/frame-size";
import type { ConceptTree } from ".";
import { countsIn } from "./loading";
import { services } from "./services";
import {
  type ChosenConcept,
  chosenOf,
  isInQuiz,
  type KnownSet,
  type Selection,
  type TreeSettings,
} from "./state";

/** A chosen concept as other scripts get it: its numbers are texts. */
type HandedOver = Omit<ChosenConcept, "count" | "totalQuestions"> & {
  count?: string;
  totalQuestions: string;
};

interface Params extends Partial<TreeSettings> {
  /** The caller's own dialog, which it opens itself. */
  container: Elements;
  callback(concepts: HandedOver[], layout: { reduceSpace: true; _height: number }): void;
}

/** A selected concept as other scripts read it. */
interface SelectedRecord {
  title: string;
  totalQuestions: string;
  handle: string;
  /** Only for a set that came with the quiz. */
  noOfQuestions?: string;
  notEditable?: true;
  userSelectedQuestions?: boolean;
  /** It can be taken away again. */
  showClose?: true;
}

/** Tells the caller to return to the height of the quiz. */
const layout = () => ({
  reduceSpace: true as const,
  _height: document.getElementById("testContent")?.offsetHeight ?? 0,
});

const handedOver = ({ count, totalQuestions, ...concept }: ChosenConcept): HandedOver => ({
  ...concept,
  ...(count !== undefined && { count: `${count}` }),
  totalQuestions: `${totalQuestions}`,
});

function recordOf(concept: Selection): SelectedRecord | false {
  const { title, handle, totalQuestions, count, userSelectedQuestions, isTicked } = concept;
  if (!isTicked) return false;
  const all = { title, totalQuestions: `${totalQuestions}`, handle };
  return isInQuiz(concept)
    ? { ...all, noOfQuestions: `${count}`, notEditable: true, userSelectedQuestions }
    : { ...all, showClose: true };
}

const selectionOf = (encodedID: string, record: SelectedRecord): Selection => ({
  encodedID,
  title: record.title,
  handle: record.handle,
  totalQuestions: Number(record.totalQuestions) || 0,
  ...(record.noOfQuestions !== undefined && { count: Number(record.noOfQuestions) || 0 }),
  userSelectedQuestions: Boolean(record.userSelectedQuestions),
  isTicked: true,
});

/** The page's own picker, for its other scripts: what they do with it shows, and what is ticked there they get. */
function faceOf(tree: ConceptTree, own: () => Params) {
  const { state, change, actions } = tree;
  let params: Params | undefined;

  function lend(): void {
    if (!params) return;
    const { callback } = params;
    const [container] = elementsOf(params.container);
    tree.lend({
      ...(container !== own().container && { container }),
      select: (concepts) => callback(concepts.map(handedOver), layout()),
      close() {
        closeModal(container!);
        resize(layout());
      },
    });
  }

  function renderConceptModule(settings: Params): void {
    const { type = "both", showQuestionCount = true, selectAllConcept = false } = settings;
    params = settings;
    lend();
    change({ type, showQuestionCount, selectAllConcept });
    actions.prepare();
  }

  const controllers = {
    init: renderConceptModule,
    setParams(settings: Params): void {
      params = settings;
    },
    getParams: () => params ?? own(),
    getAllSubjects: services.getAllSubjects,
    getBranches: services.getBranches,
    getDescendents: services.getDescendents,
    getQuestionCount: services.getQuestionCount,
    searchConcepts: services.searchConcepts,
    /** The number of questions of a concept, by its encoded id or from a record with counts and the member's own. */
    getCountByEID(concept: string | TypeCounts, own?: TypeCounts, isRecord = false): number {
      if (isRecord && typeof concept === "object")
        return questionsIn(withoutNulls(concept), withoutNulls(own));
      return state().counts[String(concept)] ?? 0;
    },
    calculateQuestionsCount: (tree: Pick<CountedNode, "contains">): void =>
      actions.learnCounts(questionsByConcept(withoutNulls(tree))),
    /** Asks for the counts of a branch, or of the concepts that a search has found. */
    updateQuestionUIModel(
      wanted: string | readonly string[],
      callback: () => void,
      fromSearch = false,
    ): void {
      const learn = (counts: Record<string, number>) => {
        actions.learnCounts(counts);
        callback();
      };
      const error = () => callback();
      if (fromSearch) {
        const encodedIDs = [wanted].flat() as string[];
        services.getQuestionCountWithSearch({
          encodedIDs,
          success: (reply) => learn(countsIn(reply)),
          error,
        });
      } else {
        const success = ({ questionsCount }: { questionsCount: Pick<CountedNode, "contains"> }) =>
          learn(questionsByConcept(questionsCount));
        services.getQuestionCount({ branchHandle: String(wanted), success, error });
      }
    },
    updateSelectedConcepts(encodedID: string, record: SelectedRecord | false): void {
      const { selection } = state();
      const known = selection.find((one) => one.encodedID === encodedID);
      const changed = record ? selectionOf(encodedID, record) : known && { ...known, isTicked: false };
      if (!changed) return;
      change({
        selection: known ? selection.map((one) => (one === known ? changed : one)) : [...selection, changed],
      });
    },
    getSelectedConcepts: () =>
      Object.fromEntries(state().selection.map((one) => [one.encodedID, recordOf(one)])),
    clearSelectedConcepts: () => change({ selection: [] }),
  };
  return {
    controllers,
    services,
    views: {
      renderConceptModule,
      openConceptModule(sets: KnownSet[]): void {
        lend();
        actions.open(sets);
      },
    },
  };
}

/** `own` says how the page itself uses the picker. */
export function publishConceptTree(tree: ConceptTree, own: () => Params): void {
  globalThis.conceptSelector = faceOf(tree, own);
  Object.defineProperties(globalThis, {
    _selectedConceptCount: {
      get: () => chosenOf(tree.state()).filter((one) => !isInQuiz(one)).length,
      configurable: true,
    },
    /** The page of the search results, from 0. */
    currentPage: { get: () => (tree.state().search?.page ?? 1) - 1, configurable: true },
  });
}

declare global {
  var conceptSelector: ReturnType<typeof faceOf> | undefined;
}
