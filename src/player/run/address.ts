import {
  getCollectionData,
  getHashParam,
  getQueryParam,
  gup,
  unescapeURI,
} from "../../runtime/address/addresses";
import { givenReturnAddress } from "../../runtime/address/page-address";
import { encodePerma, urlResolverForTestPerma } from "../../runtime/address/test-perma";

/** The kind of run. */
export type TestType = "" | "practice" | "quiz" | "previewQuestion" | "spacedPractice" | "spaced practice";

/** What the page's address says. A flag that any text sets is set by "false" too. */
export interface PlayerAddress {
  /** The address up to the folder "views". */
  baseUrl: string;
  testId: string;
  /** "practice/" and a handle, or "quiz/", a handle, "/" and the owner's login. */
  testPerma: string;
  testHandle: string;
  testType: TestType;
  testDetailhashParam: string;
  testViewhashParam: string;
  /** The question to preview, or to open a guided practice with. */
  questionId: string;
  questionInstanceId: string;
  /** The concept whose memory boost runs. */
  spacedEID: string;
  isEmbed: boolean;
  isPageView: boolean;
  hideScratchpad: boolean;
  showNextPractice: boolean;
  isSC: boolean;
  /** The return address as it was given: not yet checked. */
  ep: string;
  referrer: string;
  /** The learner comes back from signing up, at `authType`. */
  rasp: boolean;
  authType: string;
  /** The practice widget shows its first question, for which no attempt was started yet. */
  isPracticeWidget: boolean;
  /** The page is the practice widget. */
  isInPracticeWidget: boolean;
  isRestartPractice: boolean;
  context: string;
  appID: string;
  assignmentId: string;
  launchKey: string;
  /** The quiz builder's preview; holds the parameter's text. */
  isPreview: string;
  /** The page stands in the frame of a memory boost. */
  isInSpacedFrame: boolean;
  continueLoading: boolean;
  branchEID: string;
  branchInfo: string;
  collectionHandle: string;
  creatorId: string;
  conceptCollectionHandle: string;
  isCollectionUrl: boolean;
  /** Days from today, of the list of reviews. */
  dayOffset: string;
}

export const noTest: PlayerAddress = {
  baseUrl: "",
  testId: "",
  testPerma: "",
  testHandle: "",
  testType: "",
  testDetailhashParam: "",
  testViewhashParam: "",
  questionId: "",
  questionInstanceId: "",
  spacedEID: "",
  isEmbed: false,
  isPageView: true,
  hideScratchpad: false,
  showNextPractice: true,
  isSC: false,
  ep: "",
  referrer: "",
  rasp: false,
  authType: "",
  isPracticeWidget: false,
  isInPracticeWidget: false,
  isRestartPractice: false,
  context: "",
  appID: "",
  assignmentId: "",
  launchKey: "",
  isPreview: "",
  isInSpacedFrame: false,
  continueLoading: false,
  branchEID: "",
  branchInfo: "",
  collectionHandle: "",
  creatorId: "",
  conceptCollectionHandle: "",
  isCollectionUrl: false,
  dayOffset: "",
};

/** Reads the player's address. One that names no test is read no further than that. */
export function readAddress(href: string): PlayerAddress {
  const address = unescapeURI(href);
  const read: PlayerAddress = {
    ...noTest,
    baseUrl: /^(.*?)views/s.exec(href)?.[1] ?? "",
    isInPracticeWidget: href.includes("fromPracticeWidget=true"),
    ...readTest(href, address),
  };
  if (!read.testId && !read.testPerma && !getHashParam(address)) return read;

  const parameter = (name: string) => gup(name, address);
  const isGiven = (name: string) => parameter(name) !== "";
  const isEmbed = parameter("embed") === "true";
  const isMemoryBoost = isGiven("spractice");
  const isRestartPractice = isGiven("restartPractice");
  const { collectionHandle, collectionCreatorID, conceptCollectionHandle } = getCollectionData(address);
  return {
    ...read,
    testType: isMemoryBoost ? "spacedPractice" : read.testType || (parameter("type") as TestType),
    spacedEID: isMemoryBoost ? parameter("seid") : "",
    questionId: read.questionId || parameter("questionID"),
    questionInstanceId: parameter("qIID"),
    isEmbed,
    isPageView: !isEmbed,
    hideScratchpad: isEmbed && isGiven("hideScratchpad"),
    showNextPractice: parameter("nextPractice") !== "false",
    isSC: isGiven("isSC"),
    ep: givenReturnAddress(href),
    referrer: parameter("referrer"),
    rasp: parameter("rasp") === "true",
    authType: parameter("auth"),
    isPracticeWidget: isGiven("fromPracticeWidget") && !isRestartPractice,
    isRestartPractice,
    context: parameter("context"),
    appID: parameter("appID"),
    assignmentId: parameter("assignmentId"),
    launchKey: parameter("launch_key"),
    isPreview: parameter("preview"),
    isInSpacedFrame: isGiven("spaced"),
    continueLoading: parameter("continueLoading") === "true",
    branchEID: parameter("eid"),
    branchInfo: read.branchInfo || parameter("branch"),
    collectionHandle,
    creatorId: collectionCreatorID,
    conceptCollectionHandle,
    isCollectionUrl: isGiven("iscollectionurl"),
    dayOffset: parameter("spday"),
  };
}

/** The test by its route; a `testId`, or a `type` with a `title`, says it more exactly. */
function readTest(href: string, address: string): Partial<PlayerAddress> {
  const route = urlResolverForTestPerma(getHashParam(address));
  const named: Partial<PlayerAddress> = route
    ? {
        testId: route.testId,
        testPerma: route.testPerma,
        testHandle: route.handle,
        testType: route.testType === "question" ? "previewQuestion" : (route.testType as TestType),
        testDetailhashParam: route.testDetailhashParam,
        testViewhashParam: route.testViewHashParam,
        questionId: route.questionId,
        branchInfo: route.branch,
      }
    : {};
  const { testId, type, title } = getQueryParam(/\?([^#]*)/.exec(href)?.[1] || "&");
  if (testId) named.testId = String(testId);
  else if (type && title) Object.assign(named, { testType: type, testPerma: `${type}/${title}` });
  if (named.testPerma) named.testPerma = encodePerma(named.testPerma.replace(/\/?asmt/, ""));
  return named;
}

/** The parameter as it stands in the page's address, not decoded; "" when there is none. */
export function getUrlParam(name: string, href = location.href): string {
  for (const part of href.split(/[?&]/).slice(1)) {
    if (part.startsWith(`${name}=`)) return part.slice(name.length + 1).split("#", 1)[0]!;
  }
  return "";
}
