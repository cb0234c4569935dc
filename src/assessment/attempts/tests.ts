import { PATIENCE } from "../../platform/http";
import { fetchReply } from "../../runtime/requests/fetch-reply";
import { checkOfflineNetwork } from "../../runtime/requests/requests";
import type { AuthoredTest } from "../authored";
import type { PointsAndAwards, SpacedSchedule, Test, TestScore } from "../records";
import {
  type Call,
  type Failure,
  flags,
  get,
  given,
  keepForRetry,
  partTo,
  payloadOrFailureTo,
  type Question,
  type RepeatableCall,
  request,
} from "../requests";
import { forgetStoredScores } from "./stored-scores";

/** Names a test. Operations that take it return false, without a request, when it holds neither name. */
export interface NamedTest {
  /** Goes before the perma. */
  testId?: string | false;
  /** "practice/" and a handle, or "quiz/", a handle, "/" and the owner's login. */
  testPerma?: string | false;
}

/** Where among the published collections a practice was opened; false and empty count as not given. */
export interface CollectionHandles {
  collectionHandle?: string | false;
  conceptCollectionHandle?: string | false;
}

export interface PublishedCollection extends CollectionHandles {
  collectionCreatorID?: string | number | false;
}

export interface TestInfo {
  test: Test;
  /** With `checkUserLogin`: the requester is signed in. */
  userLogin?: boolean;
  spacedSchedule?: SpacedSchedule;
}

/** A test, by one of its names, and what is to come with it. */
export interface TestWanted extends NamedTest, CollectionHandles {
  /** Also says where the learner stands in an adaptive practice. */
  adaptive?: boolean;
  nextPractice?: boolean;
  checkUserLogin?: boolean;
  "smartphone-ready-only"?: boolean;
  includeItems?: unknown;
  getNextItem?: boolean;
  pointsAndAwards?: boolean;
}

export const testQuestion = (wanted: TestWanted): Question => [
  `/assessment/api/get/info/test/${wanted.testId || wanted.testPerma}`,
  {
    data: {
      ...flags(wanted, "checkUserLogin", "smartphone-ready-only", "adaptive", "nextPractice"),
      ...flags(wanted, "includeItems", "getNextItem", "pointsAndAwards"),
      ...given(wanted, "collectionHandle", "conceptCollectionHandle"),
    },
  },
];

export function getTest(wanted: TestWanted): Promise<TestInfo> {
  const [path, settings] = testQuestion(wanted);
  return fetchReply(path, { ...settings, timeout: PATIENCE });
}

/** With `adaptive` it also asks for the next practice. */
export interface TestInfoCall extends Omit<TestWanted, "nextPractice">, Call<TestInfo> {}

export function getTestInfo(call: TestInfoCall): false | undefined {
  if (!call.testId && !call.testPerma) return false;
  const [path, settings] = testQuestion({ ...call, nextPractice: call.adaptive });
  request(path, { ...settings, success: partTo(call, (info: TestInfo) => info.test && info) });
}

/** The test with its questions; "True" as `itemDetails` adds each question itself. */
export function getTestDetail(
  call: NamedTest & PublishedCollection & Call<{ test: AuthoredTest }> & { itemDetails?: string },
): false | undefined {
  const test = call.testId || call.testPerma;
  if (!test) return false;
  const details = call.itemDetails ? `?itemDetails=${call.itemDetails}` : "";
  get(
    `/assessment/api/get/detail/test/${test}${details}`,
    call,
    given(call, "collectionHandle", "collectionCreatorID", "conceptCollectionHandle"),
  );
}

/** The form that starts an attempt. */
export interface StartData extends CollectionHandles {
  /** JSON text of the policies that the attempt starts with. */
  policies?: string;
  assignIDs?: string;
  context?: string;
  preview?: boolean;
  restartActivity?: boolean;
  /** The season, when the summer challenge starts the practice. */
  attemptType?: string;
  /** Asks for all questions with the attempt. */
  instanceBundle?: boolean;
  evalData?: boolean;
  "smartphone-ready-only"?: boolean;
  baseEID?: string;
}

export interface StartedTest {
  test: Test;
  testScore: TestScore;
}

export interface StartCall
  extends NamedTest,
    CollectionHandles,
    RepeatableCall,
    Call<StartedTest, Failure<{ message?: string; pointsAndAwards?: PointsAndAwards }>> {
  /** Extended in place by the settings beside it. */
  data?: StartData;
  baseEID?: string | false;
}

/** Starts an attempt, or resumes the open one. */
export function startTest(call: StartCall): false | undefined {
  const test = call.testId || call.testPerma;
  if (!test) return false;
  const data = call.data ?? {};
  if (call.baseEID) data.baseEID = call.baseEID;
  // The summer challenge, which sets `attemptType`, has named its collection in the form itself.
  if (!data.attemptType) Object.assign(data, given(call, "collectionHandle", "conceptCollectionHandle"));
  postRepeatable(`/assessment/api/start/test/${test}`, call, data, startTest);
}

export interface SubmittedTest {
  testScore: TestScore;
  /** The next review, after a memory boost. */
  schedule?: SpacedSchedule;
  /** How many answers don't count: another device had answered those questions, or handed the quiz in, before. */
  lateAnswers?: number;
}

export interface SubmitTestCall extends RepeatableCall, Call<SubmittedTest, Failure> {
  testScoreId: string;
  /** `testScoreEnc` holds the attempt as the device recorded it. */
  data?: { testScoreEnc?: string };
}

/** Ends an attempt. */
export function submitTest(call: SubmitTestCall): void {
  postRepeatable(`/assessment/api/submit/test/${call.testScoreId}`, call, call.data, submitTest);
}

function postRepeatable<
  Payload extends { testScore: TestScore },
  Repeated extends RepeatableCall & Call<Payload, Failure>,
>(path: string, call: Repeated, data: object | undefined, operation: (call: Repeated) => void): void {
  forgetStoredScores();
  request(path, {
    type: "POST",
    data,
    success: payloadOrFailureTo(call, {
      deliver(payload: Payload | undefined) {
        if (payload?.testScore) call.success?.(payload);
        // A success without an attempt can't come from the service, so it counts as no reply, and the call can be
        // repeated.
        else call.error?.({});
      },
    }),
    error(failed, textStatus) {
      if (checkOfflineNetwork(failed, textStatus)) keepForRetry(call, operation);
      else call.error?.(failed);
    },
  });
}
