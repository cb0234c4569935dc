import type { Member } from "../assessment/member";
import type { QuizRecord } from "./quiz/course";

// The short quizzes that lie over the player, and what the rest of the app calls of them. They load behind the first
// question: whoever calls one asks first whether it is there.

export interface Availability<Found> {
  encodedId: string;
  success?(found: Found): void;
  error?(): void;
}

export interface DiagnosticAvailability extends Availability<unknown> {
  isStudent: boolean;
  isLoggedIn: boolean;
}

/** A practice that the service has paused. */
export interface Pause {
  /** The practice's concepts, joined by commas. */
  encodedId: string;
  /** Empty where the service let nobody start. */
  baseTestscoreId: string;
  keepPracticing(): void;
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

  // Where its practice lies, for a page that shows nothing but the boost.
  ep?: string;
  baseTestID?: string;
  basePerma?: string;
  detailPerma?: string;
  baseHandle?: string;
  testId?: string;
  /** The boost was taken already, so only its closing card shows. */
  spacedPracticeDone?: boolean;
}

/** An answer on its way from one of the quizzes to its controller. */
export interface QuizAnswer {
  data: { userInput: string; questionInstanceID: string };
  /** The quiz's own record of its attempt. */
  testData: QuizRecord;
  baseContextEID: string;
  /** The attempt of the paused practice; only the diagnostic has it. */
  baseTestScoreID?: string;
}
