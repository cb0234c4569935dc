/*
 * Shows the page for used-up questions over the player and carries out what its buttons ask. The
 * store holds which page there is and whether it is in sight, and drawing follows from that state.
 * showPoolPage fills the store from the pause record, then asks for the next practice if the level
 * is completed, and the reply is merged into the page already on show.
 */
import { getNextPractice } from "../../assessment/attempts/next-practices";
import type { SubmittedTest } from "../../assessment/attempts/tests";
import { draw } from "../../platform/markup";
import { store } from "../../platform/store";
import { openLayer } from "../../platform/windows/layers";
import { isInPracticeWidgetView } from "../../runtime/address/addresses";
import { shortTitle } from "../../runtime/page-name";
import { page } from "../page";
import { view } from "../view";
import { navigateToReadModality } from "./lesson";
import { askToRestart, closeRestartQuestion } from "./restart";
import { firstPool, type PauseRecord, poolPageOf } from "./state";
import { type PoolActions, poolPage } from "./view";

const { state, update, start } = store(firstPool);
const place = document.createElement("div");
/**
 * Replaced at each showing, so that closing hands over the latest submitted test. The drawing
 * callback reads the variable anew each time it runs.
 */
let actions: PoolActions;

/** The questions are used up: the learner goes to a lesson, tries again, or goes on to the next concept. */
export function showPoolPage(record: PauseRecord, submitted?: SubmittedTest): void {
  page.leave("container");
  page.leave("testLoader");
  page.hideHeader();
  actions = {
    close() {
      update({ isShown: false });
      view().showCompletionPage(submitted);
    },
    readModality() {
      if (record.resourceSettings) navigateToReadModality(record.resourceSettings);
    },
    // The page goes only once the restart has succeeded; until then the learner can still choose
    // something else.
    tryAgain: () => askToRestart(() => update({ page: null, isShown: false })),
    nextPractice() {
      const next = state().page?.next;
      if (next) view().nextPractice(next._id);
    },
  };
  // The element is attached and the drawing started at the first showing only; later ones just
  // update the state.
  if (!place.isConnected) {
    document.body.append(place);
    start((state) => draw(poolPage(state, actions), place));
  }
  const shown = poolPageOf(record, isInPracticeWidgetView());
  update({ page: shown, isShown: true });
  openLayer({ isOpen: () => state().isShown, goBack: () => actions.close() });
  place.querySelector("h1")?.focus();

  const testScoreId = record.pointsAndAwards?.testScoreID;
  if (shown.id !== "levelCompleted" || !testScoreId) return;
  getNextPractice({
    testScoreId,
    success({ _id, title = "" }) {
      // The state is read again because a restart may have set the page to null while the request
      // was under way.
      const { page } = state();
      if (page) update({ page: { ...page, next: { _id, title: shortTitle(title) } } });
    },
  });
}

export function hidePoolPage(): void {
  closeRestartQuestion();
  if (state().isShown) update({ isShown: false });
}
