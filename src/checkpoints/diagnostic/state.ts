import type { DiagnosticInfo } from "../../assessment/attempts/diagnostic";

/** What is known of the concept's diagnostic, and of its learner. */
export interface DiagnosticState {
  /** The concept whose practice may pause. */
  baseEID: string;
  /** A student is signed in; undefined before anyone has asked. */
  isStudent?: boolean;
  /** There is a test, or the report of one that was taken. */
  isAvailable: boolean;
  testId: string;
  testScoreId: string;
  /** The concepts that it asks about, two questions for each. */
  noOfPrereqs: number;
  reportId: string;
  /** The service doesn't let the learner skip it. */
  isEnforced: boolean;
  alreadyAttempted: boolean;
  /** The diagnostic was finished on this page. */
  attemptedNow: boolean;

  /** The attempt that was paused. */
  baseTestScoreId: string;
  /** The learner wants no help, and is asked whether that is sure. */
  isDenying: boolean;
  /** The last question has its answer. */
  isOver: boolean;
  /** The learner has sent away the friend who explains things. */
  isAlone: boolean;
}

export const firstDiagnostic: DiagnosticState = {
  baseEID: "",
  isAvailable: false,
  testId: "",
  testScoreId: "",
  noOfPrereqs: 0,
  reportId: "",
  isEnforced: false,
  alreadyAttempted: false,
  attemptedNow: false,
  baseTestScoreId: "",
  isDenying: false,
  isOver: false,
  isAlone: false,
};

/** What the service's reply says; nothing where the concept has no diagnostic. */
export function readInfo({ test, diagnosticReport }: DiagnosticInfo): Partial<DiagnosticState> {
  if (diagnosticReport) {
    const { _id, testID = "", testScoreID = "", enforceDiagnosis = false, prereqs = [] } = diagnosticReport;
    return {
      isAvailable: true,
      alreadyAttempted: true,
      testId: testID,
      testScoreId: testScoreID,
      reportId: _id,
      isEnforced: enforceDiagnosis,
      noOfPrereqs: prereqs.length,
    };
  }
  return test ? { isAvailable: true, testId: test._id, noOfPrereqs: test.prereqs?.length ?? 0 } : {};
}

/** What a pause begins with: the quiz, or the recommendations when there is no quiz, or it was taken already. */
export function wayOfPause(known: DiagnosticState): "diagnostic" | "recommendation" {
  const { isStudent, isAvailable, alreadyAttempted, attemptedNow, testId, noOfPrereqs } = known;
  const isTaken = alreadyAttempted || attemptedNow;
  return isStudent && isAvailable && !isTaken && testId && noOfPrereqs > 0 ? "diagnostic" : "recommendation";
}

/** What changes when the practice is restarted: the diagnostic can be taken again. */
export const anew: Partial<DiagnosticState> = {
  alreadyAttempted: false,
  attemptedNow: false,
  isEnforced: false,
  isDenying: false,
  isOver: false,
  isAlone: false,
};
