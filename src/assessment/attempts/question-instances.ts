import { ae } from "../../runtime/ae";
import { base64encode, decryptData } from "../../runtime/encoding";
import { changeRelativeUrls, checkRelativeUrlsInQuestion } from "../../runtime/markup-text";
import { fetchReply } from "../../runtime/requests/fetch-reply";
import { checkOfflineNetwork, showNetworkError } from "../../runtime/requests/requests";
import { processOffline } from "../../runtime/requests/switches";
import type { PointsAndAwards, QuestionInstance, Submission } from "../records";
import {
  type Call,
  type Failure,
  flags,
  isNoErrorCode,
  keepForRetry,
  logFailure,
  payloadOrFailureTo,
  payloadTo,
  type Refusal,
  type RepeatableCall,
  request,
} from "../requests";

/** The last instance received: in adaptive practice the next question, while its learner still reads the feedback. */
let currentQuestionInstance: QuestionInstance | null = null;

export function getCurrentQuestionInstanceInfo(): QuestionInstance | null {
  return currentQuestionInstance;
}

export function setCurrentQuestionInstanceInfo(instance: QuestionInstance): void {
  currentQuestionInstance = instance;
}

interface Receiver {
  success?(question: QuestionInstance): void;
}

/** Takes in an instance as the service sent it: its solution can be read from here on. */
export function takeQuestionInstance(instance: QuestionInstance): void {
  checkRelativeUrlsInQuestion(instance);
  try {
    instance.solution = decryptData(instance.solution) ?? instance.solution;
  } catch {
    // Deciphering fails when a stored instance is shown again: its solution is readable already.
  }
  if (instance.solution) instance.solution = changeRelativeUrls(instance.solution);
  currentQuestionInstance = instance;
}

function receive(instance: QuestionInstance, call: Receiver): void {
  takeQuestionInstance(instance);
  call.success?.(instance);
}

/** What the service says when it has no question to give. */
export interface NoQuestion extends Refusal {
  /** Resources to go on with, once the questions are exhausted. */
  modalitiesAvailablity?: unknown;
  pointsAndAwards?: PointsAndAwards;
}

export interface RenderInTestCall extends RepeatableCall, Call<QuestionInstance, Failure<NoQuestion>> {
  testID?: string;
  sequence?: number | string;
  testScoreID?: string;
  /** The attempt's record of the sequence; in the app it may hold the question itself. */
  submission?: Submission;
  fetchEvalData?: boolean;
  /** The previous answer, which travels with this request. */
  evalResult?: object | null;
  preview?: boolean;
  "smartphone-ready-only"?: boolean;
  resumeActivity?: boolean;
  withSolution?: boolean;
  /** Nobody waits for it yet: a failure opens no dialog over what its learner reads. */
  background?: boolean;
  /** Runs after each request; not when the question was at hand. */
  complete?(): void;
  /** Set here: the request was dropped and sent again. */
  reTry?: boolean;
}

/** The question of one sequence of an attempt. False, without a callback, when the call doesn't name it. */
export function renderQuestionInTest(call: RenderInTestCall): false | undefined {
  const { testID, sequence, testScoreID } = call;
  if (!testID || !sequence || !testScoreID) return false;

  const stored = processOffline() && storedQuestion(call);
  if (stored) {
    receive(stored, call);
    return;
  }
  request(`/assessment/api/render/questionInstance/test/${testID}/${sequence}/${testScoreID}`, {
    type: "POST",
    data: renderFields(call),
    success: payloadOrFailureTo(call, { deliver: (question) => receive(question, call) }),
    error(failed, textStatus) {
      const dropped = failed.readyState === 0 && failed.status === 0;
      if (checkOfflineNetwork(failed, textStatus)) keepForRetry(call, renderQuestionInTest);
      else if (dropped && !call.reTry) {
        call.reTry = true;
        renderQuestionInTest(call);
      } else if (!call.background) showNetworkError();
    },
    complete: () => call.complete?.(),
  });
}

/** The question that came with the attempt, with the learner's earlier answer. */
function storedQuestion({ submission, sequence }: RenderInTestCall): QuestionInstance | undefined {
  const question = submission?.object;
  if (!question || Number(submission.sequence) !== Number(sequence)) return undefined;
  if (submission.userInput !== undefined) question.lastUserInput = submission.userInput;
  return question;
}

export function renderFields(call: RenderInTestCall) {
  const hasPreviousAnswer = Object.keys(call.evalResult ?? {}).length > 0;
  return {
    renderer: "JSON",
    hints: true,
    preview: call.preview || false,
    ...(call.fetchEvalData && { evalData: true }),
    ...(hasPreviousAnswer && { evalResultEnc: base64encode(JSON.stringify(call.evalResult)) }),
    ...flags(call, "smartphone-ready-only", "resumeActivity"),
    ...(call.withSolution === true && { withSolution: true }),
    ...(ae.views.tv?.isEmbed?.() && { pause: false }),
  };
}

export interface InstanceWanted {
  questionId?: string;
  questionInstanceId?: string;
  /** Further form fields; extended in place. */
  data?: Record<string, unknown>;
  preview?: boolean;
}

/** One question outside any attempt. */
export async function renderQuestionInstance(wanted: InstanceWanted): Promise<QuestionInstance> {
  const data = wanted.data ?? {};
  if (wanted.questionId) data.qID = wanted.questionId;
  else data.qIID = wanted.questionInstanceId;
  Object.assign(data, { hints: true, ans: true, evalData: true, withSolution: true });
  if (wanted.preview === true) data.preview = true;
  const path = "/assessment/api/render/questionInstance";
  const question = await fetchReply<QuestionInstance>(path, { type: "POST", data });
  takeQuestionInstance(question);
  return question;
}

/** One item of a guided practice. */
export function renderGuidedPracticeQuestion(
  call: Call<QuestionInstance, Refusal | string> & { testId: string; questionId: string },
): false | undefined {
  const { testId, questionId } = call;
  if (testId === "" || questionId === "") {
    call.error?.("Not enough parameters!!!");
    return false;
  }
  request(`/assessment/api/render/questionInstance/test/${testId}/${questionId}`, {
    type: "POST",
    data: { withSolution: true },
    success: payloadTo(call, {
      accepts: isNoErrorCode,
      deliver: (question) => receive(question, call),
    }),
    error(failed, textStatus) {
      showNetworkError(failed, textStatus);
      // Tells the page to go back to the question that it had.
      call.error?.("");
    },
  });
}

/** The stored record of an instance, its solution still enciphered. */
export function getQuestionInstanceInfo(call: Call<QuestionInstance> & { questionInstanceId: string }): void {
  request(`/assessment/api/get/info/questionInstance/${call.questionInstanceId}`, {
    success: payloadTo(call),
    error: logFailure,
  });
}

/** A video about a concept. */
export interface Video {
  id: string;
  name: string;
  description?: string;
  /** The address of a picture. */
  thumbnail?: string;
  /** The markup that plays it. */
  iframe?: string;
}

export interface ConceptVideo {
  _id: string;
  encodedID: string | string[];
  video?: Video;
}

interface ConceptVideos {
  conceptVideos: ConceptVideo[];
  total: number;
}

/** The videos of the concepts whose ids `eids` joins with ",". */
export function getConceptVideos(
  call: Call<ConceptVideos> & {
    eids: string;
    pageSize?: number;
    /** Asks again for all when there are more than `pageSize`. */
    getAll?: boolean;
  },
): void {
  request(`/assessment/api/get/info/conceptvideos/${call.eids}`, {
    data: { pageSize: call.pageSize || 30 },
    success: payloadTo(call, {
      deliver(videos) {
        if (call.getAll && call.pageSize && call.pageSize < videos.total) {
          call.pageSize = videos.total;
          getConceptVideos(call);
        } else call.success?.(videos);
      },
    }),
    error: logFailure,
  });
}

declare module "../../runtime/ae" {
  interface PlayerView {
    isEmbed(): boolean;
  }
}
