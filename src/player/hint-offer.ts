import { logPracticeHintEvent } from "../attempt/analytics";
import type { Hint } from "../attempt/record";
import { type Alarm, startAlarm } from "../platform/stopwatch";
import { localStore } from "../platform/storage";
import { openLayer } from "../platform/windows/layers";
import { hintDelay, hintLine } from "./help/state";
import { padCoversPage } from "./page/layout";
import { player, update } from "./store";

/** Milliseconds from when an offer is due until it shows. */
const ARRIVAL = 1800;

let alarm: Alarm | undefined;

/** Offers the hints of the question by itself, to a learner who takes long over it. */
export function offerHintsLater(hints: Hint[]): void {
  cancelHintOffer();
  if (hints.length === 0 || player().run.testType === "previewQuestion") return;
  document.addEventListener("visibilitychange", followPage); // once, however often it is added
  const delay = hintDelay(player().attempt.wrongQTimeSpent, assessment_configs.hintTimeRange);
  alarm = startAlarm(delay * 1000, () => {
    if (isPageCovered()) return;
    cancelHintOffer();
    const { run, question, panels } = player();
    if (panels.type === "hint" || question.mode === "feedback" || run.quizmode || run.isTestQuiz) return;
    showHintDialog(hints);
    const memberID = localStore.get("currentUserID") ?? "";
    logPracticeHintEvent({ memberID, timeSpent: delay });
  });
}

/** Offers these hints, at least one, in a pop-up. */
export function showHintDialog(hints: Hint[]): void {
  cancelHintOffer();
  alarm = startAlarm(ARRIVAL, () => {
    if (isPageCovered()) return;
    cancelHintOffer();
    update({ help: { hintPopup: hintLine(hints) } });
    openLayer({ isOpen: () => player().help.hintPopup !== "", goBack: closeHintOffer });
  });
}

/** Whether the offer would be hidden. What covers the page calls `resumeHintOffer` when it closes. */
function isPageCovered(): boolean {
  const { dialogs, improve } = player();
  return dialogs.open !== null || improve.isOpen || padCoversPage();
}

export const closeHintOffer = (): void => update({ help: { hintPopup: "" } });

/** The learner has answered, or has found the hints. */
export function cancelHintOffer(): void {
  alarm?.cancel();
  alarm = undefined;
}

/** What lay over the page is gone: an offer that fell due meanwhile comes now. */
export const resumeHintOffer = (): void => alarm?.resume();

/** Counts only the time in which the question can be seen. */
const followPage = (): void => (document.hidden ? alarm?.pause() : alarm?.resume());
