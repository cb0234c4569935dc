import { ajax, log } from "../runtime/requests/requests";

export interface TestRecord {
  _id: string;
  title?: string;
  handle?: string;
  testType?: { name: string };
  /** The concepts that it practises. */
  encodedIDs?: string[];
  owner?: { login?: string };
  questionsCount?: number;
  artifactID?: string;
}

export interface TestInfo {
  test: TestRecord;
}

interface TestInfoCall {
  testId?: string | false;
  /** "practice/" and a handle, or "quiz/", a handle, "/" and the owner's login; read when there is no id. */
  testPerma?: string | false;
  checkUserLogin?: boolean;
  "smartphone-ready-only"?: boolean;
  adaptive?: boolean;
  includeItems?: unknown;
  getNextItem?: boolean;
  pointsAndAwards?: boolean;
  collectionHandle?: string | false;
  conceptCollectionHandle?: string | false;
  success?(info: TestInfo): void;
  error?(failure: { message?: string }): void;
}

/** False, without a request, when the call names no test. */
function getTestInfo(call: TestInfoCall): false | undefined {
  const test = call.testId || call.testPerma;
  if (!test) return false;

  const flags = {
    checkUserLogin: call.checkUserLogin,
    "smartphone-ready-only": call["smartphone-ready-only"],
    adaptive: call.adaptive,
    nextPractice: call.adaptive,
    includeItems: call.includeItems,
    getNextItem: call.getNextItem,
    pointsAndAwards: call.pointsAndAwards,
  };
  const data: Record<string, string | true> = {};
  for (const [name, given] of Object.entries(flags)) if (given) data[name] = true;
  if (call.collectionHandle) data.collectionHandle = call.collectionHandle;
  if (call.conceptCollectionHandle) data.conceptCollectionHandle = call.conceptCollectionHandle;

  ajax({
    url: `${API_SERVER_URL}/assessment/api/get/info/test/${test}`,
    data,
    success(reply) {
      if (reply?.responseHeader?.status === 0) call.success?.(reply.response);
      else call.error?.(reply?.response ?? {});
    },
  });
}

/** The assessment service's tests and quizzes. */
export const test = {
  init() {
    log("initializing test services...");
  },
  getTestInfo,
};
