import type { AnswerResult } from "../assessment/records";
import type { EventOperations } from "../runtime/events";

declare module "../runtime/ae" {
  /** The rest of the player's view: what host pages and the screens around the player call. */
  interface PlayerView extends Omit<EventOperations, "trigger" | "on"> {
    getContext(): string;
    isUserLogin(): boolean;
    checkKeyQuestionsEnvCond(answer: AnswerResult): boolean;
    isKeyAnimationActive(): boolean;
    getMouseMoves(): { cnt: number; distance: number };
    doneMouseMove(): void;
    resizeWindow(options?: { noPadding?: boolean }): void;
    logResumePracticeEvent(): void;
  }
  interface PlayerRender {
    practice(settings?: { submit?: boolean }): void;
    quiz(): void;
    guidedPractice(): void;
    questionPreview(): void;
    keyQuestionAnim(): void;
    /** Starts the clock of a quiz. */
    timer?(seconds: number): void;
  }

  /** What the player calls of the attempt where the page has it. */
  interface AttemptController {
    encMessages?: {
      get(answer: { streak: number; correct: boolean; hint: boolean; difficultyLevel: string }): string;
    };
    logPracticeHintEvent?(event: { memberID: string; timeSpent: number }): void;
    logSignUpEvent?(event: { referrer_at: string; authType: string }): void;
  }
}

declare module "../attempt/neighbours" {
  interface AdaptiveApp {
    /** Says, once an attempt, that three questions are left. */
    showLowOnQuestionModal?(): void;
  }
}
