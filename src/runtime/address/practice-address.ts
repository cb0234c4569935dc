import { type CollectionData, getCollectionData } from "./addresses";
import { givenReturnAddress, ownPart, pageRoute } from "./page-address";
import { parameterReader } from "./page-parameters";
import { encodePerma, type TestPermaParts, urlResolverForTestPerma } from "./test-perma";

/** What the player, the details of a practice and its report alike learn from their addresses. */
export interface PracticeAddress extends CollectionData {
  testId: string;
  /** "practice/" and a handle, or "quiz/", a handle, "/" and the owner's login; ready for a request. */
  testPerma: string;
  testHandle: string;
  /** From the route, or from `type` where there is a `title`; a question is a "previewQuestion". */
  testType: string;
  /** The routes to the details of the same test and to its player. Both are "" without a route. */
  testDetailhashParam: string;
  testViewhashParam: string;
  /** The question that the route names, alone or within a test. */
  questionId: string;
  branchEID: string;
  branchInfo: string;
  isCollectionUrl: boolean;

  isEmbed: boolean;
  isPageView: boolean;
  isSC: boolean;
  showNextPractice: boolean;
  /** The page is the practice widget. */
  isInPracticeWidget: boolean;

  /** Where the learner comes from: a learning platform, its class, an assignment. */
  context: string;
  appID: string;
  launchKey: string;
  ltiContextID: string;
  lmsGroupID: string;
  lmsConceptID: string;
  assignmentId: string;
  referrer: string;

  /** The learner comes back from signing up, at `authType`. */
  rasp: boolean;
  authType: string;
  /** The return address as it was given: not yet checked. */
  ep: string;
}

/** Where pages read the same parameter differently. Links to them are kept elsewhere, and rely on it. */
export interface Reading {
  isPageView(value: string, isEmbed: boolean): boolean;
  isSC(value: string): boolean;
  /** The parameters that may name an assignment. */
  assignment: string[];
  referrer(value: string): string;
}

/** Any text sets such a flag, "false" too. */
export const isGiven = (value: string) => value !== "";
export const isTrue = (value: string) => value === "true";

/** Reads what the pages of a practice have in common. */
export function readPracticeAddress(href: string, reading: Reading): PracticeAddress {
  const parameter = parameterReader(href);
  const test = readTest(href, parameter);
  const isEmbed = isTrue(parameter("embed"));
  return {
    ...test,
    branchEID: parameter("eid"),
    branchInfo: test.branchInfo || parameter("branch"),
    ...getCollectionData(href),
    isCollectionUrl: isGiven(parameter("iscollectionurl")),
    isEmbed,
    isPageView: reading.isPageView(parameter("isPageView"), isEmbed),
    isSC: reading.isSC(parameter("isSC")),
    showNextPractice: parameter("nextPractice") !== "false",
    isInPracticeWidget: ownPart(href).includes("fromPracticeWidget=true"),
    context: parameter("context"),
    appID: parameter("appID"),
    launchKey: parameter("launch_key"),
    ltiContextID: parameter("ltiContextID"),
    lmsGroupID: parameter("lmsGroupID"),
    lmsConceptID: parameter("lmsConceptID"),
    assignmentId: reading.assignment.map(parameter).find(isGiven) ?? "",
    referrer: reading.referrer(parameter("referrer")),
    rasp: isTrue(parameter("rasp")),
    authType: parameter("auth"),
    ep: givenReturnAddress(href),
  };
}

/** The test by its route; a `testId`, or a `type` with a `title` or `handle`, says it more exactly. */
function readTest(href: string, given: (name: string) => string) {
  const route: Partial<TestPermaParts> = urlResolverForTestPerma(pageRoute(href)) || {};
  let { testId = "", testPerma = "", testType = "" } = route;
  const [type, title, handle] = [given("type"), given("title"), given("handle")];
  if (given("testId")) testId = given("testId");
  else if (type && (title || handle)) {
    const owner = !title && type === "quiz" ? `/user:${given("ownerID")}` : "";
    testType = type;
    testPerma = `${type}/${title || handle}${owner}`;
  }
  return {
    testId,
    testPerma: encodePerma(testPerma.replace(/\/?asmt/, "")),
    testHandle: route.handle ?? "",
    testType: testType === "question" ? "previewQuestion" : testType,
    testDetailhashParam: route.testDetailhashParam ?? "",
    testViewhashParam: route.testViewHashParam ?? "",
    questionId: route.questionId ?? "",
    branchInfo: route.branch ?? "",
  };
}
