import type { AnswerResult } from "../assessment/records";
import type { Hint } from "../attempt/record";
import type { EventOperations } from "../runtime/events";

declare module "../runtime/ae" {
  /** The rest of the player's view: what host pages and the screens around the player call. */
  interface PlayerView extends Omit<EventOperations, "trigger" | "on"> {
    isUserLogin(): boolean;
    checkKeyQuestionsEnvCond(answer: AnswerResult): boolean;
    isKeyAnimationActive(): boolean;
    doneMouseMove(): void;
    resizeWindow(options?: { noPadding?: boolean }): void;
    loadPracticeHome(): void;
    /** Adds a parameter, "name=value", to an address. */
    addParamInUrl(address: string, parameter: string): string;
    /** The address with all that a restart of the run needs. */
    addAllParams(address: string): string;
    checkForEmptyAssessmentUrl(address: string): string;
    logResumePracticeEvent(): void;
    closeViewModal(): void;
    showHintDialog(hints: Hint[]): void;
    /** Lets the learner open the hints of a question, where it has any. */
    enableHintButton(question: unknown, hints?: Hint[]): void;
    enableSolutionButton(): void;
    /** The learner comes back from the prerequisite diagnostic. */
    setResumeActivity(isResumed: boolean): void;
    /** Shows a memory boost in a frame, for the concept `spFor` or for its own sake. */
    openTakeSpacedPracticeModal(testId: string, spFor?: string): void;
    closeSpacedPracticeModal(): void;
    /** The page in that frame has handed the memory boost in. Only the list of reviews has this. */
    reviewTaken?(testId: string): void;
    /** Shows how many posts a question's discussion has, where the page has a place for that. */
    updatePostCount?(posts: number): void;
    autoCompletePractice(forced?: boolean): void;
    showCompletePracticeDialog(): void;
  }
  interface PlayerRender {
    practice(settings?: { submit?: boolean }): void;
    quiz(): void;
    guidedPractice(): void;
    questionPreview(): void;
    keyQuestionAnim(): void;
    /** Starts the clock of a quiz. */
    timer?(seconds: number): void;
    /** Offers a way to each of so many questions. */
    navigation?(questions: number): void;
    previewCompletion(): void;
    /** Offers the concept's memory boost; with `restart` the attempt ends after it. */
    spacedPracticeForPreq(offer: { restart: boolean; questionCount: number }): void;
    /** Opens the prerequisite diagnostic of a paused practice. */
    diagnosticTest(): void;
  }
}
