import { findMemoryBoost } from "../../assessment/attempts/checkpoints";
import { submitBoostAnswer } from "../../assessment/attempts/memory-boost";
import type { SpacedPractice } from "../../assessment/attempts/next-practices";
import type { Availability, MemoryBoostOffer } from "../interface";
import { beginQuiz, restartWatch } from "../quiz/actions";
import type { Flow } from "../quiz/course";
import { fade, fadeTo, openDialog, soon, state, update } from "../store";
import { cheerFor } from "./cheers";
import { close } from "./closing";
import { logStart, practiceType } from "./events";
import { freshBoost, readOffered } from "./state";

const QUESTIONS = 3;
/** Milliseconds. */
const OPENING_CARD = 5000;
const LAST_VERDICT = 4000;

export const memoryBoost: Flow = {
  dialog: "spAttemptModal",
  practiceType: "spaced practice",
  submitAnswer: submitBoostAnswer,
  base: () => ({ baseContextEID: state().boost.baseEID }),
  inEvents: practiceType,

  started(reply) {
    const { title = "" } = reply.test;
    update({ boost: { testId: reply.test._id, conceptName: title.replace(" Spaced Practice", "") } });
    logStart(reply);
    soon(OPENING_CARD, () => fade(showQuestions));
    return QUESTIONS;
  },
  marked: (mark) => update({ boost: { cheer: cheerFor(state().quiz.shown, mark) } }),
  ended: () => soon(LAST_VERDICT, () => fadeTo("spFeedbackModal")),
  refused: close,
};

function showQuestions(): void {
  openDialog("spAttemptModal");
  restartWatch();
}

/** Three questions at the goal of a practice, or when its review is due. */
export function boost(offer: MemoryBoostOffer): void {
  update({ boost: { ...freshBoost, offer } });
  const testId = offer.testId || state().boost.testId;
  if (offer.spacedPracticeDone || !testId) {
    close();
    return;
  }
  openDialog("spInitModal");
  beginQuiz(memoryBoost, testId);
}

export function checkSpacedPracticeAvailability(call: Availability<SpacedPractice>): void {
  update({ boost: { baseEID: call.encodedId } });
  findMemoryBoost(call.encodedId).then(
    ({ spacedPractice }) => {
      if (spacedPractice) {
        update({ boost: readOffered(spacedPractice) });
        call.success?.(spacedPractice);
      } else call.error?.();
    },
    (failure) => console.log("Nothing is known of a memory boost", failure),
  );
}
