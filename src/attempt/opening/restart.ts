/*
 * Goes on after a pause or begins a practice anew. Resuming asks for the next question if the
 * learner is signed in, and otherwise submits the attempt and opens a dialog. Restarting goes
 * through `startTest`, whose callbacks reset the progress on show and ask for question 1.
 */
import { gup } from "../../runtime/address/addresses";
import { ae } from "../../runtime/ae";
import { course } from "../course";
import { renderQuestionInTest } from "../questions/showing";
import { testData } from "../record";
import { answersForgotten } from "../record/attempt";
import { submitTest } from "../submission/submission";
import { view } from "../view";
import { followHeight } from "../widget/in-frame";
import { startTest } from "./start";

/** Goes on after a pause. A guest's attempt ends there. */
export function resumePractice(): void {
  if (course.userSignedIn) {
    // With question 4 on record this asks for 5.
    renderQuestionInTest({ sequence: testData.sequence + 1, resume: true });
    return;
  }
  view().setBrowserRefresh(false);
  submitTest();
  view().openLimitedAttemptsModal();
  followHeight("limitedAttemptsModal");
}

/**
 * Set while a restart is under way. A second call in that time returns at once, and its callbacks
 * don't run.
 */
let restarting = false;

/** Begins the practice anew, with an attempt of its own. */
export function restartPractice(settings: { success?(): void; error?(): void } = {}): void {
  if (restarting) return;
  restarting = true;
  answersForgotten();

  // The view's data is spread into a new object, since `startTest` writes further keys into what
  // it gets.
  startTest({
    testId: testData.testID,
    testType: "practice",
    isSC: view().isSummerChallenge(),
    collectionHandle: gup("collectionHandle"),
    conceptCollectionHandle: gup("conceptCollectionHandle"),
    data: {
      ...view().getDataForPractice(),
      restartActivity: true,
      assignIDs: gup("assignmentId"),
    },
    // Runs once `startTest` has put the new attempt on record, so question 1 is asked for in that
    // attempt and not in the old one.
    success({ testScore }) {
      restarting = false;
      globalThis.adaptiveApp?.resetProgress();
      ae.views.diagnosticTest?.reset();
      view().setRestartStatus(true);
      view().updateProgressContainerApp(testScore, true);
      renderQuestionInTest({ sequence: 1 });
      settings.success?.();
    },
    error() {
      restarting = false;
      settings.error?.();
    },
  });
}
