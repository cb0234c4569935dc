import { testData } from "../../attempt/record";
import { shell } from "../../platform/shell";
import type { PlayerView } from "../../runtime/ae";
import { onUnsentAnswers } from "../../runtime/requests/unsent-answers";
import { events } from "../events";
import { retrySubmit } from "../question/retry";
import { warmUp } from "../question/warm-up";
import { player, update } from "../store";
import { readLayout } from "./layout";

/** Binds what no region's own controls hear. */
export function bindPracticeEvent(): void {
  events.on("question.fetchStart", () => update({ question: { isFetching: true, isOffline: false } }));
  events.on("question.fetchComplete", () => {
    update({ question: { isFetching: false } });
    if (testData.nextQuestionResponse) warmUp(testData.nextQuestionResponse);
  });
  // A reload would take away what the learner types or reads.
  onUnsentAnswers(() => player().screen.page === "container" && player().question.mode !== "");
  shell.on("online", retrySubmit);
  window.addEventListener("resize", () => update({ controls: readLayout() }));
}

/** What other parts of the app call here. */
export const controlsOperations = {
  bindPracticeEvent,
  setBrowserRefresh(isBrowserRefresh) {
    update({ controls: { isBrowserRefresh } });
  },
  holdAnswer(isAnswerHeld) {
    update({ controls: { isAnswerHeld } });
  },
  isMobileView: () => player().controls.mobileView,
  isTabletView: () => player().controls.mobileView && window.innerWidth > 767,
} satisfies Partial<PlayerView>;
