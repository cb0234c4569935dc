import type { Member } from "../assessment/member";
import type { SpacedPractice } from "../assessment/tests";

// The short quizzes that lie over the player, and what the rest of the app calls of them. No page has them yet:
// whoever calls one asks first whether it is there.

interface Availability<Found> {
  encodedId: string;
  success?(found: Found): void;
  error?(): void;
}

/** Asked when the service pauses an adaptive practice: it leads to what the concept builds on, and back. */
export interface DiagnosticView {
  /** The learner has taken it on this page. */
  attemptedNow?: boolean;
  /** The first call settles concept and learner; only students who are signed in have a diagnostic. */
  checkDiagnosticTestAvailability(
    call: Availability<unknown> & { isStudent: boolean; isLoggedIn: boolean },
  ): void;
  initTest(pause: {
    encodedId: string;
    baseTestId: string;
    baseTestscoreId: string;
    userInfo: Member | null;
    keepPracticing(): void;
  }): void;
  /** Submits its attempt, now that the service has the last answer. */
  submitTest(): void;
  /** Forgets what it knows of the page's earlier attempt. */
  reset(): void;

  /** A student is signed in. */
  isStudent?: boolean;
  noOfPrereqs?: number;
  /** The learner opens one of the resources that it recommends: `elem` is that one's tile. */
  recommendationDoneCallback(opened: { elem: HTMLElement }): void;
  /** Shows its recommendations again. */
  reloadRecommendationModal(): void;
}

/** Three questions at the goal of a practice, or when its review is due. */
export interface MemoryBoostView {
  /** The practice's concept has one. */
  isAvailable?: boolean;
  /** Its learner chose to stop. */
  submitDone?: boolean;
  conceptName?: string;
  handle?: string;
  checkSpacedPracticeAvailability(call: Availability<SpacedPractice>): void;
  initTest(offer: MemoryBoostOffer): void;
  /** Submits its attempt, now that the service has the last answer. */
  submitTest(): void;
}

export interface MemoryBoostOffer {
  userInfo: Member | null;
  /** Opened from a practice, to which it leads back. */
  fromTestView?: boolean;
  baseTestTitle?: string;
  /** The goal that the opening card tells; 10 when missing. */
  questionCount?: number;
  /** The practice has no question left: it ends with the boost. */
  ifRestart?: boolean;
  showCompletePracticeDialog?(): void;
  keepPracticing?(): void;
  submitPractice?(): void;

  /** False when the page shows nothing but the boost; then these tell where its practice lies. */
  baseFlag?: boolean;
  ep?: string;
  baseTestID?: string;
  basePerma?: string;
  detailPerma?: string;
  baseHandle?: string;
  testId?: string;
  /** It was taken already: only its closing card is left. */
  spacedPracticeDone?: boolean;
}

/** Takes the answers of one of the quizzes. */
export interface CheckpointController {
  submitResponse(answer: {
    data: { userInput: string; questionInstanceID: string };
    /** The quiz's own record of its attempt. */
    testData: object;
    baseContextEID: string;
    /** Of the paused practice; the diagnostic alone has it. */
    baseTestScoreID?: string;
  }): void;
}

declare module "../runtime/ae" {
  interface Views {
    diagnosticTest?: DiagnosticView;
    spacedPractice?: MemoryBoostView;
  }
  interface Controllers {
    /** Of the diagnostic. */
    dt?: CheckpointController;
    /** Of the memory boost. */
    sp?: CheckpointController;
  }
}
