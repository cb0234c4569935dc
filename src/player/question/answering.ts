/*
 * Takes a question from the moment it is seen to its verdict. startTime() starts the watch,
 * submitResponse() stops it and hands the answer to the attempt, and feedback() shows the result
 * and unlocks the question for what follows. In between, `isSending` in the store marks an answer
 * that is on its way. The watch is the only state kept here; the rest lives in the store.
 */
import type { EvalResponse } from "../../assessment/records";
import { submitAndCheckResponse } from "../../attempt/answers/sending";
import { isAdaptive } from "../../attempt/course";
import { isOn } from "../../attempt/policies";
import { checkIfLastQuestion } from "../../attempt/questions/next";
import { getSolution, type ShownAnswer } from "../../attempt/record";
import { type Stopwatch, startWatchInSight } from "../../platform/stopwatch";
import { leadToVerdict } from "../../questions/verdict";
import { isGoalReached } from "../ending/state";
import { events } from "../events";
import { cancelHintOffer } from "../hint-offer";
import { checkKeyQuestionsEnvCond, keyQuestionAnim } from "../key-question";
import { closeOverlays } from "../overlays";
import { resizeTestpreview, resizeWindow } from "../page/frame-height";
import { closeViewModal } from "../side-panel";
import { player, update } from "../store";
import { currentAnswer, place, questionArea, rendererOnScreen } from "./area";
import { needsRoundingCaution, ROUNDING } from "./checks";
import { holdsTaps } from "./quick-taps";

/**
 * One watch serves the whole player. It is kept after the answer, so timeSpent() can still be
 * asked then; before the first question that gives 0.
 */
let watch: Stopwatch | undefined;

/** The learner sees the question from now on. */
export function startTime(): void {
  watch?.stop();
  watch = startWatchInSight();
}

/** Whole seconds that the learner has had the question in sight, up to the answer. */
export const timeSpent = (): number => watch?.seconds() ?? 0;

/** Hands the answer to the attempt, as it is. */
export function submitResponse(): void {
  const { run, question, attempt } = player();
  const { questionResponse } = question;
  // A second tap ends here while the first answer is on its way; feedback() clears the mark.
  if (!questionResponse || question.isSending) return;
  // Reads the answer before the overlays close and the update redraws the page.
  const request = {
    testType: run.testType,
    data: { userInput: currentAnswer(), questionInstanceID: questionResponse._id },
  };
  watch?.stop();
  cancelHintOffer();
  // A practice with immediate evaluation says "evaluating response", a quiz "submitting response";
  // an adaptive practice shows neither.
  const isEvaluated = run.testType === "practice" && isOn(attempt.immediate_evaluation);
  const loadingMessage = isEvaluated ? "evaluating response" : "submitting response";
  closeOverlays();
  update({
    question: { isSending: true, alert: "", loadingMessage: isAdaptive() ? "" : loadingMessage },
    help: { hasHints: false },
    // A tip for this question has served its purpose.
    progress: { message: "" },
  });
  // Comes after the update, so that `isSending` is already set when the attempt takes over.
  submitAndCheckResponse(request);
  events.trigger("submitResponse", { response: request });
  resizeTestpreview();
}

/** Shows how the answer was. */
export function feedback(result: ShownAnswer | EvalResponse, showFeedback?: unknown): void {
  const { run, question, ending, progress } = player();
  const type = question.questionResponse?.questionTypeName ?? "";
  const graded = result as EvalResponse;
  // Null when no renderer is on screen; the verdict is then shown without a reveal.
  const reveal = rendererOnScreen()?.render.feedback(graded, isOn(showFeedback), place) ?? null;
  const isPreview = run.testType === "previewQuestion";
  // A preview can be repeated after any answer, guided practice only after a wrong one. While a
  // retry is open, no next question is marked as being fetched, `pAndF` keeps its old value and
  // renderFeedback isn't triggered.
  const canTryAgain = isPreview || (run.isGuidedPractice && !result.correct);
  // A result without points gives null, which replaces the points of the answer before unless a
  // retry is open.
  const pAndF = (result as ShownAnswer).pointsAndAwards ?? null;
  closeViewModal();
  update({
    question: {
      mode: "feedback",
      holdsTaps: holdsTaps(),
      loadingMessage: "",
      isSending: false,
      // An adaptive practice asks for the next question while the verdict is being read.
      isFetching: isAdaptive() && !canTryAgain && !isGoalReached(ending, progress, pAndF),
      isOffline: false,
      isLast: checkIfLastQuestion(),
      canTryAgain,
      reveal,
      alert: isPreview && needsRoundingCaution(type, graded) ? ROUNDING : "",
      ...(!canTryAgain && { pAndF }),
    },
    help: { hasSolution: run.testType !== "quiz" && Boolean(getSolution()) },
  });
  // The same check makes updateStreakValue() leave out its line of encouragement, so the two don't
  // compete.
  if (checkKeyQuestionsEnvCond(result)) keyQuestionAnim();
  if (!canTryAgain) events.trigger("renderFeedback", { response: result });
  // Follows the update, since the verdict can change the height of the page.
  resizeWindow();
  leadToVerdict(questionArea);
}
