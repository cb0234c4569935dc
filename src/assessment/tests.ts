import { checkOfflineNetwork, log } from "../runtime/requests/requests";
import type { PointsAndAwards, SpacedSchedule, Test, TestScore } from "./records";
import {
  type Call,
  type Failure,
  get,
  given,
  keepForRetry,
  payloadOrFailureTo,
  type RepeatableCall,
  request,
} from "./requests";

/** Names a test by its id, or by its perma: "practice/" and a handle, or "quiz/", a handle, "/" and the owner's login. */
export interface NamedTest {
  /** Goes before the perma. */
  testId?: string | false;
  testPerma?: string | false;
}

/** Where among the published collections a practice was opened; false and empty count as not given. */
export interface CollectionHandles {
  collectionHandle?: string | false;
  conceptCollectionHandle?: string | false;
}

interface Creator {
  collectionCreatorID?: string | number | false;
}

export function init(): void {
  log("initializing test services...");
}

export interface TestInfo {
  test: Test;
  /** With `checkUserLogin`: the requester is signed in. */
  userLogin?: boolean;
  spacedSchedule?: SpacedSchedule;
}

export interface TestInfoCall extends NamedTest, CollectionHandles, Call<TestInfo> {
  checkUserLogin?: boolean;
  "smartphone-ready-only"?: boolean;
  /** Also asks for the next practice. */
  adaptive?: boolean;
  includeItems?: unknown;
  getNextItem?: boolean;
  pointsAndAwards?: boolean;
}

/** False, without a request, when the call names no test; so do the others that take a `NamedTest`. */
export function getTestInfo(call: TestInfoCall): false | undefined {
  const test = call.testId || call.testPerma;
  if (!test) return false;
  const flags = given({
    checkUserLogin: !!call.checkUserLogin,
    "smartphone-ready-only": !!call["smartphone-ready-only"],
    adaptive: !!call.adaptive,
    nextPractice: !!call.adaptive,
    includeItems: !!call.includeItems,
    getNextItem: !!call.getNextItem,
    pointsAndAwards: !!call.pointsAndAwards,
  });
  get(`/assessment/api/get/info/test/${test}`, call, { ...flags, ...collectionOf(call) });
}

function collectionOf({ collectionHandle, conceptCollectionHandle }: CollectionHandles) {
  return given({ collectionHandle, conceptCollectionHandle });
}

/** The test with its questions; "True" as `itemDetails` adds each question itself. */
export function getTestDetail(
  call: NamedTest & CollectionHandles & Creator & Call<{ test: Test }> & { itemDetails?: string },
): false | undefined {
  const test = call.testId || call.testPerma;
  if (!test) return false;
  const { itemDetails, collectionHandle, collectionCreatorID, conceptCollectionHandle } = call;
  get(
    `/assessment/api/get/detail/test/${test}${itemDetails ? `?itemDetails=${itemDetails}` : ""}`,
    call,
    given({ collectionHandle, collectionCreatorID, conceptCollectionHandle }),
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
  /** "SC2017" when the summer challenge starts the practice. */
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
  // The summer challenge has named its collection in the form itself.
  if (!data.attemptType) Object.assign(data, collectionOf(call));
  postRepeatable(`/assessment/api/start/test/${test}`, call, data, startTest);
}

export interface SubmitTestCall extends RepeatableCall, Call<SubmittedTest, Failure> {
  testScoreId: string;
  /** `testScoreEnc` holds the attempt as the device recorded it. */
  data?: { testScoreEnc?: string };
}

export interface SubmittedTest {
  testScore: TestScore;
  /** The next review, after a memory boost. */
  schedule?: SpacedSchedule;
}

/** Ends an attempt. */
export function submitTest(call: SubmitTestCall): void {
  postRepeatable(`/assessment/api/submit/test/${call.testScoreId}`, call, call.data, submitTest);
}

function postRepeatable<Payload, Repeated extends RepeatableCall & Call<Payload, Failure>>(
  path: string,
  call: Repeated,
  data: object | undefined,
  operation: (call: Repeated) => void,
): void {
  request(path, {
    type: "POST",
    data,
    success: payloadOrFailureTo(call),
    error(failed, textStatus) {
      if (checkOfflineNetwork(failed, textStatus)) keepForRetry(call, operation);
      else call.error?.(failed);
    },
  });
}
