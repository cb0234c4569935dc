import { getNextPractice, type SubmittedTest } from "../../assessment/tests";
import { openLayer } from "../../platform/layers";
import { draw } from "../../platform/markup";
import { store } from "../../platform/store";
import { isInPracticeWidgetView } from "../../runtime/address/addresses";
import type { ModalityEmbedRequest } from "../../runtime/address/resources";
import { logAdaptivePauseEvent } from "../analytics";
import { isAdaptive } from "../course";
import { view } from "../view";
import { bindAssessmentEvents } from "./prefetch";
import { askToRestart, closeRestartQuestion } from "./restart";
import { firstLayer, type PauseRecord, poolPageOf, withoutPractice } from "./state";
import { adaptiveLayer, type PoolActions } from "./view";

/** How long the notice of the last questions stays, and holds the next answer. */
const NOTICE = 2000;

const { state, update, start } = store(firstLayer);
const place = document.createElement("div");
let actions: PoolActions;

/** Tells once in an attempt that three questions are left. False when that was told. */
function showLowOnQuestionModal(): false | undefined {
  if (!state().isNoticeDue) return false;
  update({ isNoticeDue: false });
  const tell = (isTelling: boolean) => {
    view().speakUp("lowOnQuestions", isTelling);
    view().holdAnswer(isTelling);
  };
  tell(true);
  setTimeout(() => tell(false), NOTICE);
}

/** The questions are used up: the learner goes to a lesson, tries again, or goes on to the next concept. */
function showQuestionExhaustPage(record: PauseRecord, submitted?: SubmittedTest): void {
  view().hideContainer();
  view().hideLoader();
  view().hideHeader();
  actions = {
    close() {
      update({ isPoolShown: false });
      view().showCompletionPage(submitted);
    },
    readModality() {
      const settings = record.resourceSettings;
      if (settings) import("./lesson").then((lesson) => lesson.navigateToReadModality(settings));
    },
    tryAgain: () => askToRestart(() => update({ pool: null, isPoolShown: false })),
    nextPractice() {
      const next = state().pool?.next;
      if (next) view().nextPractice(next._id);
    },
  };
  const pool = poolPageOf(record, isInPracticeWidgetView());
  update({ pool, isPoolShown: true });
  openLayer({ isOpen: () => state().isPoolShown, goBack: () => actions.close() });
  place.querySelector("h1")?.focus();

  const testScoreId = record.pointsAndAwards?.testScoreID;
  if (pool.id !== "levelCompleted" || !testScoreId) return;
  getNextPractice({
    testScoreId,
    success({ _id, title = "" }) {
      const { pool } = state();
      if (pool) update({ pool: { ...pool, next: { _id, title: withoutPractice(title) } } });
    },
  });
}

/** What adaptive practice adds to a page with an attempt: `adaptiveApp`. */
export const adaptiveApp = {
  /** Binds the layer to the player's view, which must be there. */
  init({ success }: { path?: string; success?(): void } = {}): void {
    document.body.append(place);
    start((state) => draw(adaptiveLayer(state, actions), place));
    bindAssessmentEvents();
    success?.();
  },
  bindAssessmentEvents,

  /** Marks the policies of a practice that is to be adaptive; false when it isn't. */
  updatePolicies<Policies extends object>(policies?: Policies): (Policies & { adaptive: true }) | false {
    return isAdaptive() && Object.assign(policies ?? ({} as Policies), { adaptive: true as const });
  },
  /** The player draws its adaptive layout from its own state. */
  updateUI() {},

  showLowOnQuestionModal,
  /** Clears the way for a new attempt on the same page. */
  resetProgress(): void {
    update({ isNoticeDue: true });
    view().beginAnew();
  },

  pausePractice(record: PauseRecord, submitted?: SubmittedTest): void {
    if (record.questionExhausted) {
      showQuestionExhaustPage(record, submitted);
      return;
    }
    document.body.classList.add("adaptive-bg");
    view().handlePausePractice();
    logAdaptivePauseEvent();
  },
  showQuestionExhaustPage,
  /** The player shows its error page. */
  hidePages(): void {
    closeRestartQuestion();
    if (state().isPoolShown) update({ isPoolShown: false });
  },
  showModalityEmbed(request: ModalityEmbedRequest): void {
    import("../../runtime/address/resources").then((resources) => resources.showModalityEmbed(request));
  },
};

type Layer = typeof adaptiveApp;

declare global {
  /** Adaptive practice's own pages and notices. Missing where adaptive practice is off. */
  var adaptiveApp: Layer | undefined;
}
