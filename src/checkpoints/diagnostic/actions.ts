import { type DiagnosticReport, submitDiagnosticAnswer } from "../../assessment/attempts/diagnostic";
import type { StartedTest } from "../../assessment/attempts/tests";
import { inWidget } from "../events";
import type { Pause } from "../interface";
import { beginQuiz, dropQuiz } from "../quiz/actions";
import type { Flow } from "../quiz/course";
import { setWayBack, showRecommendations, wayBack } from "../recommended/actions";
import { closeDialog, openDialog, soon, state, update } from "../store";
import { logPause, logStart, logUserAction } from "./events";
import { allIsKnown } from "./known";
import { anew, wayOfPause } from "./state";

/** How long the last verdict stays before the end of the quiz takes its place. */
const LAST_VERDICT = 1000;

export const diagnostic: Flow = {
  dialog: "dtAttemptModal",
  // The service expects the apostrophe at the beginning.
  practiceType: "'diagnostic practice",
  numberAlert: "Oops! We expected a number. Please check you answer and try again.",
  submitAnswer: submitDiagnosticAnswer,
  base: () => ({
    baseContextEID: state().diagnostic.baseEID,
    baseTestScoreID: state().diagnostic.baseTestScoreId,
  }),
  inEvents: () => ({ practiceType: inWidget("diagnostic", "practice_widget_diagnotisc") }),

  started({ testScore }: StartedTest & { testScore: { diagnosticReport?: DiagnosticReport } }) {
    const { _id = "", enforceDiagnosis = false } = testScore.diagnosticReport ?? {};
    update({ diagnostic: { testScoreId: testScore._id, reportId: _id, isEnforced: enforceDiagnosis } });
    logStart();
    return 2 * state().diagnostic.noOfPrereqs;
  },
  ready: () => openDialog("dtAttemptModal"),
  ending() {
    update({ diagnostic: { attemptedNow: true } });
    soon(LAST_VERDICT, () => update({ diagnostic: { isOver: true } }));
  },
  refused: showRecommendations,
};

/** The service has paused a practice, whose learner is stuck. */
export async function pause({ encodedId, baseTestscoreId, keepPracticing }: Pause): Promise<void> {
  setWayBack(keepPracticing);
  const baseEID = state().diagnostic.baseEID || encodedId.split(",", 1)[0]!;
  openDialog("diagnosticLoader");
  update({
    diagnostic: { baseEID, baseTestScoreId: baseTestscoreId, isDenying: false, isOver: false },
  });
  await allIsKnown();
  if (state().open !== "diagnosticLoader") return;
  const way = wayOfPause(state().diagnostic);
  logPause(way);
  if (way === "diagnostic") beginQuiz(diagnostic, state().diagnostic.testId);
  else showRecommendations();
}

/** "I don't want any help": the learner is asked whether that is sure, and a second tap confirms it. */
export function deny(): void {
  if (state().diagnostic.isDenying) skip();
  else update({ diagnostic: { isDenying: true } });
}

/** Back to the practice without the quiz, which will be offered again. */
export function skip(): void {
  logUserAction("skip_diagnostic");
  dropQuiz();
  update({ diagnostic: { isDenying: false, isAlone: false } });
  closeDialog();
  wayBack();
}

export function sendFriendAway(): void {
  update({ diagnostic: { isAlone: true } });
  logUserAction("genie_close");
}

export function reset(): void {
  update({
    diagnostic: anew,
    recommended: { concepts: [], isOwnConcept: false, rows: "waiting", viewed: [] },
  });
}
