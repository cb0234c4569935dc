/*
 * Turns the results of answers into the progress region's state and publishes the operations that
 * do so. The calculations sit in ./state as pure functions: each operation reads the store, passes
 * the old progress through them and writes the outcome back with update(). Adaptive practices
 * count correct answers against a goal, other runs count answered questions against the length of
 * the run.
 */
import { isAdaptive } from "../../attempt/course";
import { initEncMessage } from "../../attempt/encouragement/load";
import type { Encouragement, ShownAnswer } from "../../attempt/record";
import { ae, type PlayerView } from "../../runtime/ae";
import { isGoalReached } from "../ending/state";
import { checkKeyQuestionsEnvCond } from "../key-question";
import { player, update } from "../store";
import {
  countAnswer,
  countCorrect,
  type ProgressRecord,
  runsLow,
  say,
  skillPercent,
  startGoal,
  takeEncouragement,
} from "./state";

/** For an adaptive practice: sets the goal at the start, and tells when few questions are left. */
export function updateProgressContainerApp(record: ProgressRecord, isStart = false): void {
  const { progress, run, ending } = player();
  const { pointsAndAwards } = record;
  if (!isAdaptive() || !pointsAndAwards) return;
  if (isStart) {
    initEncMessage();
    const started = startGoal(
      progress,
      record,
      run.isSC ? assessment_configs.korvella.goal_per_concept : undefined,
    );
    // Tested with the goal just set, since `progress` was read before it and still holds the old
    // threshold.
    const practiceAutoCompleted = isGoalReached(ending, started, pointsAndAwards);
    update({ progress: started, ending: { practiceAutoCompleted } });
  }
  if (runsLow(record, run.isSC)) globalThis.adaptiveApp?.showLowOnQuestionModal();
}

/** For an adaptive practice: shows the progress after an answer. */
function updateStreakValue(answer: ShownAnswer & { showEncourageMsg?: Encouragement }): void {
  const { run, progress } = player();
  const { pointsAndAwards, streak = 0 } = answer;
  // The first encodedIDs to arrive stay: later answers don't replace a list that has entries.
  update({
    run: { eids: run.eids.length > 0 ? run.eids : (pointsAndAwards?.encodedIDs ?? []) },
    progress: { ...countCorrect(progress, pointsAndAwards), streakValue: streak },
  });
  if (checkKeyQuestionsEnvCond(answer)) return;
  const encourageNow = () => encourage(answer);
  // With a promise, the line waits for its verdict and is dropped if that says dontShowMsg; no
  // verdict at all lets it through.
  if (!answer.showEncourageMsg) encourageNow();
  else answer.showEncourageMsg.then((verdict) => verdict?.dontShowMsg || encourageNow());
}

/** After an exercise, the next question is on screen by now: only the result still tells of the one that was answered. */
function encourage({ correct = false, streak = 0, hints = [], level }: ShownAnswer): void {
  // Read afresh, since the store may have changed while a verdict was awaited.
  const [isDue, progress] = takeEncouragement(player().progress, correct);
  if (!isDue) {
    // Stored even without a line, because the turn has flipped: the next right answer gets one.
    update({ progress });
    return;
  }
  const settings = { streak, correct, hint: hints.length > 0, difficultyLevel: level };
  const message = ae.controllers.tv?.encMessages?.get(settings) ?? (correct ? "Great Job!" : "");
  update({ progress: say(progress, message, correct) });
}

/** What the page publishes of this region. */
export const progressOperations = {
  updateProgressContainerApp,
  updateStreakValue,
  updateProgressContainer(streak = 0) {
    const { progress, run } = player();
    // A full count ends it here, so the streak on the badge stays as it was too.
    if (progress.completed >= run.noOfQuestions) return;
    const streakValue = run.testType === "practice" ? streak : 0;
    update({ progress: { ...countAnswer(progress, run.noOfQuestions), streakValue } });
  },
  showGoalCount({ correctAns, goalCount = 0 }) {
    update({ progress: { completed: Number(correctAns), total: goalCount } });
  },
  showConfidentLevel(theta) {
    if (theta !== undefined) update({ progress: { skill: skillPercent(theta) } });
  },
} satisfies Partial<PlayerView>;
