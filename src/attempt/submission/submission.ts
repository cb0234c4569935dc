import * as tests from "../../assessment/attempts/tests";
import type { TestScore } from "../../assessment/records";
import { ERROR_CODES } from "../../runtime/config";
import { base64encode } from "../../runtime/encoding";
import { isSignedOut } from "../../runtime/requests/envelope";
import { onUnsentAnswers } from "../../runtime/requests/unsent-answers";
import { course, isAdaptive } from "../course";
import { events } from "../events";
import { tellOvertaken } from "../kept/opening";
import { keepLeftBehind, keepSubmission, releaseAttempt } from "../kept/store";
import { page } from "../page";
import { testData } from "../record";
import { submissionLeft, submissionScored } from "../record/attempt";
import { view } from "../view";
import { awaitsSubmission, closedGate, type Gate, type GateEvent, holdsBack, passGate } from "./gate";
import { forgetLost, holdsLostAnswers, keepLost, repeatLost } from "./lost-requests";
import { attemptToSubmit, scorePercent } from "./submitted-attempt";

const LOST = "Network error! Submission unsuccessful.";

export interface SubmitSettings {
  /** The submitting page isn't shown. */
  noLoad?: boolean;
  /** Takes the place of the completion page. */
  success?(submitted: tests.SubmittedTest): void;
  /** Runs instead of the submission when the attempt was submitted before. */
  complete?(): void;
}

/** An attempt on its way to the service. */
interface Passage {
  gate: Gate;
  deliverOwed(): void;
  submit(): void;
  /** Some answers travel only with the attempt itself: those of a quiz in the app, and those refused alone. */
  onlyInAttempt: boolean;
}

const newPassage = (): Passage => ({
  gate: closedGate,
  deliverOwed() {},
  submit() {},
  onlyInAttempt: false,
});

/** The passage of the running attempt. What arrives late for an earlier attempt doesn't change it. */
let passage = newPassage();

export function startGate(): void {
  passage = newPassage();
  forgetLost();
}

/** Tells the gate of the running attempt what became of an answer, for as long as that attempt runs. */
export function gateOfAttempt(): (event: GateEvent, deliver?: () => void) => void {
  const own = passage;
  return (event, deliver) => {
    if (own !== passage) return;
    if (deliver) passage.deliverOwed = deliver;
    pass(event);
  };
}

export function keepInAttempt(): void {
  passage.onlyInAttempt = true;
}

/** Keeps a quiz as it stands. If nobody goes on with it, a later page hands it in at the end of its time. */
export function keepQuiz(): void {
  const { testScoreObj: attempt, testScoreID, isPreview } = testData;
  if (!attempt || isPreview || view().getTestType() !== "quiz") return;
  keepLeftBehind(testScoreID, encoded(attempt), Date.now() + view().getTime() * 1000);
}

function letGo(attempt: TestScore): void {
  passage.onlyInAttempt = false;
  releaseAttempt(attempt._id);
}

/** While the attempt is being handed in, no further question may be shown. */
export const isSubmitting = (): boolean => awaitsSubmission(passage.gate);
export const isAnswerOwed = (): boolean => passage.gate.owed;

function pass(event: GateEvent): void {
  const { gate, order } = passGate(passage.gate, event);
  passage.gate = gate;
  if (order === "submit") passage.submit();
  else if (order === "deliver") passage.deliverOwed();
  else if (order === "tell") offerToRepeat(LOST);
}

function offerToRepeat(message?: string): void {
  const tell = gateOfAttempt();
  const again = () => {
    view().showSubmitPracticePage();
    tell("submit");
  };
  keepLost("submission", again);
  page.leave("testLoader");
  view().render.error(message, again);
}

/** Only this page has some of the attempt's answers. */
export const owesAnswers = (): boolean =>
  holdsBack(passage.gate) || passage.onlyInAttempt || holdsLostAnswers();

/** Lets no reload of the page take answers that the service has not got. */
export const guardAnswers = (): void => onUnsentAnswers(owesAnswers, repeatLost);

/** Submits the attempt, once, after every answer has reached the service. False when it stops early. */
export function submitTest(settings: SubmitSettings = {}): false | undefined {
  if (testData.isPreview && testData.testType !== "spaced practice") {
    view().render.spacedPracticeCompletion();
    return false;
  }
  course.submittingTest = true;
  events.trigger("submitTest");
  const { testScoreObj: attempt, testScoreID } = testData;
  if (!attempt) return;

  if (isAdaptive() && !settings.noLoad) view().showSubmitPracticePage({ newUser: !course.userSignedIn });
  view().resetModals();
  const { submission } = passage.gate;
  if (settings.complete && (submission === "sent" || submission === "ended")) {
    settings.complete();
    return false;
  }
  view().setBrowserRefresh(false);
  // After a failure, the same submission is sent again.
  if (submission === "open") {
    keepSubmission(testScoreID, encoded(attempt));
    passage.submit = () => send(testScoreID, attempt, settings);
  }
  pass("submit");
}

const encoded = (attempt: TestScore): string =>
  base64encode(JSON.stringify(attemptToSubmit(attempt, testData.testType)));

function send(testScoreId: string, attempt: TestScore, { success }: SubmitSettings): void {
  const tell = gateOfAttempt();
  const lose = () => {
    tell("submissionFailed");
    offerToRepeat(LOST);
  };
  // Other lost requests needn't be repeated: the attempt holds their answers, or they have no use after it.
  forgetLost();
  submissionLeft();
  tests.submitTest({
    testScoreId,
    data: { testScoreEnc: encoded(attempt) },
    success(submitted) {
      tell("submissionEnded");
      letGo(attempt);
      submissionScored(scorePercent(submitted.testScore, isAdaptive()));
      if (submitted.lateAnswers) {
        tellOvertaken().then(() => view().showCompletionPage(submitted, true));
      } else if (success) {
        success(submitted);
        page.leave("testLoader");
      } else view().showCompletionPage(submitted, true);
    },
    error(failure) {
      if (!failure.responseHeader) return lose();
      if (isSignedOut(failure.responseHeader.status)) {
        // The submission stays kept, and is sent once the learner has signed in.
        tell("submissionFailed");
        view().render.loginError(failure.response?.message, true, () => tell("submit"));
        return;
      }
      if (failure.responseHeader.status === ERROR_CODES.TEST_NOT_AVAILABLE) {
        tell("submissionEnded");
        letGo(attempt);
        page.leave("testLoader");
        view().render.error("This test is no more available");
        return;
      }
      tell("submissionFailed");
      offerToRepeat(failure.response?.message);
    },
    networkIssue: lose,
  });
}
