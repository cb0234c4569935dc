import * as client from "../../assessment/attempts/question-instances";
import type { QuestionInstance, Submission } from "../../assessment/records";
import type { Failure } from "../../assessment/requests";
import { clientEvaluation } from "../../runtime/requests/switches";
import { isPhoneLayout } from "../course";
import { releaseCarried } from "../kept/store";
import { testData } from "../record";
import { keepInRecord } from "../record/attempt";
import { gateOfAttempt, isAnswerOwed, keepInAttempt } from "../submission/submission";
import { view } from "../view";
import { isFinal } from "./refusals";

// A request for a question may take the last answer along. Then two things have to arrive: the answer at the service,
// and the question here.

/** What came of a request: `refused` may be asked again, `ended` may not, and `lost` got no reply. */
type Outcome = "question" | "refused" | "ended" | "lost";

interface QuestionRequest {
  sequence?: number;
  /** The attempt's record of that sequence. */
  submission?: Submission;
  /** A paused practice goes on. */
  resume?: boolean;
  /** Fetched ahead, while the learner still reads how the last answer went. */
  isAhead?: boolean;
  /** The request takes along an answer that the service hasn't got yet. */
  carries?: boolean;
  onQuestion?(question: QuestionInstance): void;
  onRefusal?(failure: Failure<client.NoQuestion>): void;
  /** Runs after the other callbacks; not when the question was at hand. */
  onEnd?(outcome: Outcome): void;
}

/** Asks for a question. Nobody hears of the reply once the page has another attempt. */
export function requestQuestion(request: QuestionRequest): void {
  const { sequence = 1, submission = {}, carries = isAnswerOwed() && carriedAnswer() !== null } = request;
  const tell = gateOfAttempt();
  const answered = testData.submission;
  const isCurrent = () => testData.testScoreID === call.testScoreID;
  let outcome: Outcome = "lost";
  let isRepeated = false;

  const call: client.RenderInTestCall = {
    testID: testData.testID,
    testScoreID: testData.testScoreID,
    sequence,
    submission,
    fetchEvalData: clientEvaluation() && !submission.object,
    evalResult: carriedAnswer(),
    preview: testData.isPreview,
    "smartphone-ready-only": isPhoneLayout(),
    withSolution:
      view().getTestType() === "practice" && view().getPolicyValue([], "enable_solution") === true,
    resumeActivity: request.resume || false,
    background: request.isAhead,
    success(question) {
      // A reply without a question counts as no reply.
      if (!question.questionTypeName) return;
      outcome = "question";
      if (isCurrent()) request.onQuestion?.(question);
    },
    error(failure) {
      outcome = isFinal(failure) ? "ended" : "refused";
      if (isCurrent()) request.onRefusal?.(failure);
    },
    complete() {
      // The client has sent a dropped request again, and will report that one too.
      if (outcome === "lost" && call.reTry && !isRepeated) {
        isRepeated = true;
        return;
      }
      if (outcome === "question" || outcome === "ended") releaseCarried(call);
      if (!isCurrent()) return;
      request.onEnd?.(outcome);
      if (!carries) return;
      if (outcome === "refused") entrustToAttempt(answered);
      tell(outcome === "lost" ? "lost" : "arrived");
    },
  };
  if (carries) tell("leaves");
  client.renderQuestionInTest(call);
}

/** The answer to take along. One that completed a goal was posted by itself, and only its `correct` is left here. */
function carriedAnswer() {
  return testData.evalResult?.sequence === undefined ? null : testData.evalResult;
}

/** Keeps the answer in the attempt. The service has refused its request, and may not have read it. */
function entrustToAttempt(answered: Submission): void {
  keepInRecord(answered);
  keepInAttempt();
}

/** Brings the last answer to the service without showing the question that comes back. */
export const deliverAnswer = (): void => requestQuestion({ sequence: testData.sequence + 1, carries: true });
