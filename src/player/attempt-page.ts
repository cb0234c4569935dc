import type { AttemptPage } from "../attempt/page";
import { firstEnding } from "./ending/state";
import { place, rendererOnScreen } from "./question/area";
import { firstQuestion } from "./question/state";
import { player, update } from "./store";
import { leaveExercise } from "./turning";

/** What the attempt does with the player's page. */
export const attemptPage: AttemptPage = {
  leave(part) {
    if (player().screen.page === part) update({ screen: { page: null } });
  },
  hideHeader() {
    update({ screen: { hasHeader: false } });
  },
  beginAnew() {
    update({
      screen: { page: "container", hasHeader: true },
      question: firstQuestion,
      progress: { completed: 0, streakValue: 0, message: "" },
      ending: firstEnding,
    });
  },
  holdAnswer(isAnswerHeld) {
    update({ controls: { isAnswerHeld } });
  },
  releaseAnswer() {
    rendererOnScreen()?.release(place);
    update({ question: { isSending: false, isFetching: false, loadingMessage: "" } });
  },
  holdNext() {
    update({ question: { isPaused: true } });
  },
  hideEncouragement() {
    update({ progress: { message: "" } });
  },
  leaveExercise,
  speakUp(part, isSpeaking) {
    update({ voice: { [part]: isSpeaking } });
  },
};
