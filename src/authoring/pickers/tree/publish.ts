import { draw } from "../../../platform/markup";
import { closeModal } from "../../../platform/modal";
import { store } from "../../../platform/store";
import { loadPage } from "../../../runtime/address/hand-off";
import { resize } from "../../../runtime/frame/frame-size";
import { treeActions } from "./actions";
import { type ChosenConcept, chosenOf, firstTree, type KnownSet, type TreeSettings } from "./state";
import { treeView } from "./view";

/** The numbers are texts. */
type HandedOver = Omit<ChosenConcept, "count" | "totalQuestions"> & {
  count?: string;
  totalQuestions: string;
};

interface Params extends Partial<TreeSettings> {
  /** A dialog of the page, which it opens by itself. */
  container: HTMLElement;
  callback(concepts: HandedOver[], layout: { reduceSpace: true; _height: number }): void;
}

const { state, update, start } = store(firstTree);
let params: Params | undefined;

/** Back to the height of the quiz. */
const layout = () => ({
  reduceSpace: true as const,
  _height: document.getElementById("testContent")?.offsetHeight ?? 0,
});

const actions = treeActions({
  state,
  change: update,
  select(concepts) {
    const handedOver = concepts.map(({ count, totalQuestions, ...concept }) => ({
      ...concept,
      ...(count !== undefined && { count: `${count}` }),
      totalQuestions: `${totalQuestions}`,
    }));
    params?.callback(handedOver, layout());
  },
  close() {
    if (params) closeModal(params.container);
    resize(layout());
  },
  createQuestions: () => loadPage({ page: "createQuestion" }),
});

function renderConceptModule(settings: Params): void {
  const { type, showQuestionCount, selectAllConcept } = { ...firstTree, ...settings };
  start((shown) => draw(treeView(shown, actions), settings.container), {
    ...firstTree,
    type,
    showQuestionCount,
    selectAllConcept,
  });
  void actions.loadSubjects();
}

/** The concept picker for a page that has a dialog for it. */
const published = {
  controllers: {
    init(settings: Params): void {
      params = settings;
      renderConceptModule(settings);
    },
    getParams: () => params,
    setParams(settings: Params): void {
      params = settings;
    },
    getCountByEID: (encodedID: string): number => state().counts[encodedID] ?? 0,
    getSelectedConcepts: () => Object.fromEntries(chosenOf(state()).map((one) => [one.encodedID, one])),
    clearSelectedConcepts: () => update({ selection: [] }),
  },
  views: {
    renderConceptModule,
    openConceptModule: (sets: KnownSet[]) => actions.open(sets),
  },
};

export function publishConceptTree(): void {
  globalThis.conceptSelector = published;
}

declare global {
  var conceptSelector: typeof published | undefined;
}
