/*
 * Reports the course of a diagnostic: the pause that leads to it, its start, and the learner's
 * ways out. The three events share the concept and the attempt of the paused practice, which
 * pause() has to put into the store before anything is logged.
 */
import { ads } from "../../analytics/ads/controller";
import { testData } from "../../attempt/record";
import { inWidget } from "../events";
import { state } from "../store";

const base = () => {
  const { baseEID, baseTestScoreId } = state().diagnostic;
  return { baseContextEID: baseEID, baseTestScoreID: baseTestScoreId };
};

export function logPause(mode: "diagnostic" | "recommendation"): void {
  // Without a goal, or with a goal of 0, the score is 0 and nothing is divided. Otherwise it is a
  // rounded percentage: 7 correct of 20 gives 35.
  const { correctAnswers = 0, goal } = testData.pointsAndAwards ?? {};
  const { baseContextEID, baseTestScoreID } = base();
  const pause = {
    context_eid: baseContextEID,
    score: goal ? Math.round((correctAnswers / goal) * 100) : 0,
    testScoreID: baseTestScoreID,
    mode,
  };
  ads.logEvent(pause, "VDQ_ASSESSMENT_ADAPTIVE_PAUSE");
}

export function logStart(): void {
  const start = {
    ...base(),
    practice_type: inWidget("diagnostic", "practice_widget_diagnostic"),
    sequence: testData.sequence,
  };
  ads.logEvent(start, "VDQ_ASSESSMENT_START");
}

export function logUserAction(desc: "skip_diagnostic" | "skip_recommendation" | "genie_close"): void {
  const { diagnostic, quiz, recommended } = state();
  // The recommended concept goes before that of the current question; with neither, the field is
  // left out.
  const contextEID = recommended.contextEID || quiz.question?.encodedIDs?.[0];
  const action = {
    testScoreID: diagnostic.testScoreId,
    ...base(),
    // The field's name ends in a blank, since the existing statistics know it by that.
    ...(quiz.shown > 0 && !diagnostic.alreadyAttempted && { "sequence ": quiz.shown }),
    ...(contextEID && { context_eid: contextEID }),
    desc,
  };
  ads.logEvent(action, "VDQ_USER_ACTION");
}
