import { arrangeDialogs } from "../../components/dialog";
import { keepsLoader } from "../../components/outcome";
import { onComeBack } from "../../platform/come-back";
import { followPresses } from "../../platform/gestures/release";
import { draw } from "../../platform/markup";
import { reachable } from "../../platform/windows";
import { returnAddress } from "../../runtime/address/return-address";
import { onElementHeightChange } from "../../runtime/elements";
import { bindForResize, resize } from "../../runtime/frame/frame-size";
import { followWayToQuiz, ignoreDroppedFiles, warnOfLoss } from "../leaving";
import { publishConceptTree } from "../pickers/tree/publish";
import { onReturn } from "../versions/return";
import { hideBackButton, hostDocument, hostHref } from "./host/page";
import { followElsewhere, openQuiz } from "./loading";
import { ownPicker, picker } from "./picker";
import { placeOf } from "./place";
import { closeDevices } from "./preview/actions";
import { publishQuizBuilder } from "./publish";
import { leaveCount } from "./sets/actions";
import { isCountChanged } from "./sets/state";
import { firstState } from "./state";
import { start, state } from "./store";
import { quizBuilder } from "./view";

/** Starts the page on which a teacher puts a quiz together. */
export async function startQuizBuilder(container: HTMLElement): Promise<void> {
  publishQuizBuilder();
  publishConceptTree(picker, ownPicker);
  start(
    (state) => {
      if (keepsLoader(container, state.opening === "waiting")) return;
      draw(quizBuilder(state), container);
      arrangeDialogs(container);
    },
    { ...firstState, place: placeOf(location.href, hostHref()) },
  );
  // Whoever left for a question finds it in the quiz, which opens anew. So does a page that led on as it opened: it would
  // wait for ever.
  onComeBack(() => {
    const { isLeaving, opening } = state();
    if (isLeaving || opening === "waiting") (reachable(window.top) ?? window).location.reload();
  });
  // The author was on the way from the question builder to a quiz's editor, but this page has another address.
  if (followWayToQuiz()) return;
  bindForResize();
  onElementHeightChange(container, () => resize({ noPadding: true }));
  followPresses();
  ignoreDroppedFiles();
  warnOfLoss(() => (isAtRisk() ? "Quiz properties will be reset" : null));
  const { ep } = state().place;
  if (ep && !returnAddress(ep)) hideBackButton();
  listenAround();
  onReturn(() => void followElsewhere());
  await openQuiz();
}

const isAtRisk = (): boolean => {
  const { isUnsaved, saving, isLeaving, list, count, sets } = state();
  return !isLeaving && (isUnsaved || saving.isRunning || list.isChanged || isCountChanged(count, sets));
};

/** A tap beside the number that is being changed, or beside an open menu, closes it. */
function listenAround(): void {
  document.addEventListener("click", (event) => {
    // The path, as the tapped element may have left the page by now.
    const path = event.composedPath().filter((target) => target instanceof Element);
    const isIn = (selector: string) => path.some((element) => element.matches(selector));
    if (state().count && !isIn(".editable-number, .reveal-modal")) leaveCount();
    if (state().preview.isMenuOpen && !isIn(".devices")) closeDevices();
  });
  hostDocument()?.addEventListener("click", closeDevices, true);
}
