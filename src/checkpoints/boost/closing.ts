import { markDifficulty } from "../../assessment/attempts/checkpoints";
import type { Difficulty } from "../../assessment/attempts/memory-boost";
import { getTest } from "../../assessment/attempts/tests";
import { outcomeOf } from "../../components/outcome";
import { getCollectionData } from "../../runtime/address/addresses";
import { leaveAlone } from "../../runtime/leave";
import { abandonQuiz, closeQuiz } from "../quiz/actions";
import { running } from "../quiz/course";
import { closeDialog, fade, openDialog, patience, soon, state, update } from "../store";
import { detailsAddress, practiceAddress } from "./addresses";
import { logAction } from "./events";

/** Milliseconds. */
const THANKS = 1000;
const LAST_WORD = 2500;

/** Closes the boost before its last question, or where there is no quiz to take. */
export function close(): void {
  const { offer } = state().boost;
  logAction("close", "close", "question");
  abandonQuiz();
  fade(() => {
    closeQuiz();
    if (offer.fromTestView) {
      closeDialog();
      offer.showCompletePracticeDialog?.();
      return;
    }
    update({ boost: { closing: "farewell" } });
    openDialog("spFeedbackModal");
    if (offer.ifRestart) soon(LAST_WORD, stop);
  });
}

/** Sends how hard the learner found it. Only the first answer counts. */
export async function rate(difficulty: Difficulty): Promise<void> {
  if (state().boost.difficulty) return;
  update({ boost: { difficulty } });
  logAction("smiley", `smiley_${difficulty}`, "feedback");
  // A rating that gets lost doesn't hold the learner up.
  const testScoreId = running()?.record.testScoreObj._id;
  await patience()(outcomeOf(markDifficulty({ testScoreId, difficulty })));
  soon(THANKS, () => {
    update({ boost: { closing: "choice" } });
    if (state().boost.offer.ifRestart) soon(LAST_WORD, stop);
  });
}

export async function stop(): Promise<void> {
  const { offer } = state().boost;
  logAction("button", "stop", "post_feedback");
  if (offer.fromTestView) {
    closeDialog();
    update({ boost: { submitDone: true } });
    offer.submitPractice?.();
    return;
  }
  update({ boost: { isStopping: true, trouble: "" } });
  const asked = getTest({
    testId: offer.baseTestID,
    testPerma: `practice/${offer.baseHandle}`,
    adaptive: true,
    nextPractice: true,
    ...getCollectionData(),
  });
  const test = await patience()(outcomeOf(asked));
  // Without an answer the details open all the same: they ask by themselves, and can ask again.
  if (test && "failure" in test) update({ boost: { isStopping: false, trouble: test.failure.message } });
  else leaveAlone(detailsAddress(offer));
}

export function goOn(): void {
  const { offer } = state().boost;
  logAction("button", "practice", "post_feedback");
  if (!offer.fromTestView) leaveAlone(practiceAddress(offer));
  else {
    closeDialog();
    offer.keepPracticing?.();
  }
}
