import type { StartData, SubmittedTest } from "../assessment/attempts/tests";
import type { PointsAndAwards, Policy, QuestionInstance, Test } from "../assessment/records";
import { ae } from "../runtime/ae";
import type { ShownAnswer } from "./record";

/** The player's view, looked up at each call. The attempt never touches the page itself. */
export function view(): AttemptView {
  const { tv } = ae.views;
  if (!tv) throw new Error("The attempt has no player to show it: ae.views.tv is missing");
  return tv;
}

/** What the attempt asks of the player's view. */
interface AttemptView {
  render: AttemptDrawing;

  /** Reads the page's address, decides the mode and asks for the test. */
  init(): void;
  initTest(info: { test: Test }): void;
  startTest(): void;
  getDataForPractice(): StartData;
  /** Gets the question area ready and then calls `initWidget`. */
  initQuestionHelper(settings?: { initWidget?(): void }): void;
  bindPracticeEvent(): void;
  bindDialogEvent(): void;
  renderTestDetails(): void;
  handlePracticeWidget(test: Test): void;
  checkUserInfoForPractice(info: { response: { test: Test } }): void;

  getTestType(): string;
  isGuidedPractice(): boolean;
  isPreviewQuestion(): boolean;
  isSummerChallenge(): boolean;
  isMobileView(): boolean;
  isTabletView(): boolean;
  /** The practice widget has not started its attempt yet. */
  getPracticeWidgetFlag(): unknown;
  unsetPracticeWidget(): void;
  getRestartStatus(): unknown;
  setRestartStatus(restarting: boolean): void;
  getContextEIDs(): string;
  getPolicyValue(policies: Policy[] | undefined, name: string): unknown;
  /** In a quiz the seconds that are left, otherwise the time of day in seconds. */
  getTime(): number;
  /** Seconds that the question has been on screen. */
  getAdaptiveQuestionTimeSpent(): number;
  getUrlParam(name: string): string;
  getContext(): string;
  getMouseMoves(): { cnt: number; distance: number };
  /** The address of the attempt's report; by score offset, of the learner's latest attempt. */
  getScorePageUrl(byScoreOffset?: boolean): string;
  enableVideoButton(): void;
  setUserLogin(signedIn: boolean): void;
  setWidgetCookie(): void;
  setBrowserRefresh(warn: boolean): void;
  /** Leaves for the address, or for the return address. */
  loadUrl(address?: string, newWindow?: boolean): void;

  /** "question.fetchStart" and "question.fetchComplete". */
  trigger(event: string, ...data: unknown[]): unknown;
  on(event: string, handler: (data: any) => void): unknown;
  updateProgressContainer(streak?: number): void;
  updateProgressContainerApp(
    progress: {
      pointsAndAwards?: PointsAndAwards;
      questionsCount?: number;
      availableQuestionsCount?: number;
    },
    start?: boolean,
  ): void;
  updateStreakValue(answer: ShownAnswer): void;
  /** The progress has reached the goal, and the learner has not chosen to go on past it. */
  checkPracticeCompletion(progress?: PointsAndAwards): boolean;
  showGoalCount(counts: { correctAns: number | string; goalCount: number | undefined }): void;
  showConfidentLevel(theta: number | undefined): void;
  /** Says that the network is gone; its control runs the retry slot of `ae.utils.queue`. */
  showRetryButton(): void;
  showSignUpDialog(): void;
  openLimitedAttemptsModal(): void;
  showSubmitPracticePage(learner?: { newUser?: boolean }): void;
  showCompletionPage(submitted?: SubmittedTest, isPracticeSubmit?: boolean): void;
  resetModals(): void;
  pausePractice(
    questionExhausted: boolean,
    pointsAndAwards?: PointsAndAwards,
    modalities?: unknown,
    submitted?: SubmittedTest,
  ): void;

  /** Opens the prerequisite diagnostic. */
  handlePausePractice(): void;
  /** Opens the player of another practice. */
  nextPractice(testId: string): void;
}

interface AttemptDrawing {
  question(question: QuestionInstance): void;
  feedback(answer: ShownAnswer, showFeedback?: unknown): void;
  /** The questions are used up. */
  completion(): void;
  /** The error page, with a text (never markup) of its own or the usual one, and "Try again" when given `retry`. */
  error(message?: string, retry?: () => void): void;
  backButton(): void;
  /** `submit` tries again to submit the attempt, which the service has refused to a guest. */
  loginError(message?: string, onSubmit?: boolean, submit?: () => void): void;
  /** Shows, in place of a question that didn't come, why; `retry` asks for it again. */
  questionError(message?: string, retry?: () => void): void;
  /** The answer has failed. `retry` sends it again; without it the service has refused it, and another can be given. */
  submitResponseError(message?: string, retry?: () => void): void;
  spacedPracticeCompletion(submitted?: SubmittedTest): void;
  container(): void;
}

declare module "../runtime/ae" {
  interface PlayerView extends AttemptView {}
  interface PlayerRender extends AttemptDrawing {}
}
