import {
  getHint,
  getSolution,
  setHintAsReviewed,
  setHintAsViewed,
  setSolutionAsMarked,
  setSolutionAsViewed,
} from "../../attempt/record";
import { processMath } from "../../runtime/math-markup";
import { events } from "../events";
import { cancelHintOffer } from "../hint-offer";
import { resizeWindow } from "../page/frame-height";
import { logScreenView } from "../page/screen-views";
import { closeViewModal, openViewModal } from "../side-panel";
import { player, update } from "../store";
import type { ShownHint } from "./state";

/** So long the learner sees that "Got It" was heard. */
const NOD = 600;

/** A tap on a control of the hints: the next one closes them again. */
export function toggleHints(): void {
  // Whoever looks for hints needs no offer, also where there are none to open.
  cancelHintOffer();
  const { help, panels } = player();
  if (!help.hasHints) return;
  if (panels.isOpen && panels.type === "hint") closeViewModal();
  else {
    openHints();
    logScreenView("Hint");
  }
}

/** The pop-up's offer is taken. On a wide page its hints come in a dialog. */
export const takeHintOffer = (): void => openHints({ inDialog: true });

function openHints({ inDialog = false } = {}): void {
  events.trigger("closeScratchpad");
  const hints = shownHints();
  const isLoading = hints.some(({ content }) => content.includes("<iframe"));
  update({ help: { hintPopup: "", hints, isLoading } });
  showHint(1);
  openViewModal("hint", { inDialog });
}

const shownHints = (): ShownHint[] =>
  getHint().map(({ hint, reviewed }) => ({ content: processMath(hint), isReviewed: reviewed }));

/** Shows the hint of this number, from 1; stays where there is none. */
export function showHint(hint: number): void {
  if (hint < 1 || hint > player().help.hints.length) return;
  setHintAsViewed(hint - 1);
  update({ help: { hint } });
}

/** "Got It": on to the next hint, and after the last one back to the question. */
export function confirmHint(): void {
  const { hint, hints } = player().help;
  setHintAsReviewed(hint - 1);
  update({ help: { hints: shownHints() } });
  logScreenView("HintGotIt");
  afterNod("hint", () => (hint < hints.length ? showHint(hint + 1) : closeViewModal()));
}

/** A film or a page inside a hint has come. */
export function showHintFrames(): void {
  update({ help: { isLoading: false } });
  resizeWindow();
}

/** A tap on a control of the solution: the next one closes it again. */
export function toggleSolution(): void {
  const { help, panels } = player();
  const solution = getSolution();
  if (!help.hasSolution || !solution) return;
  if (panels.isOpen && panels.type === "solution") {
    closeViewModal();
    return;
  }
  events.trigger("closeScratchpad");
  setSolutionAsViewed();
  update({ help: { solution, isSolutionMarked: player().attempt.solution.marked === true } });
  openViewModal("solution");
  logScreenView("Solution");
}

export function confirmSolution(): void {
  setSolutionAsMarked();
  update({ help: { isSolutionMarked: true } });
  logScreenView("SolutionGotIt");
  afterNod("solution", closeViewModal);
}

let nod: ReturnType<typeof setTimeout> | undefined;

/** Goes on a moment later, unless the learner has left the panel by then. */
function afterNod(type: "hint" | "solution", goOn: () => void): void {
  clearTimeout(nod);
  const { questionResponse } = player().question;
  nod = setTimeout(() => {
    const { panels, question } = player();
    if (panels.isOpen && panels.type === type && question.questionResponse === questionResponse) goOn();
  }, NOD);
}
