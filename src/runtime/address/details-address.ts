import { parameterReader } from "./page-parameters";
import { isGiven, isTrue, type PracticeAddress, type Reading, readPracticeAddress } from "./practice-address";

/** What the address of a practice's details says, which show the report of an attempt where it names one. */
export interface DetailsAddress extends PracticeAddress {
  testScoreID: string;
  /** Which attempt, counted from the latest, which is 1; 0 for none. */
  scoreOffset: number;
  /** The attempts on these concepts: encoded ids, joined by commas. */
  eids: string;
  getLatestScore: string;
  /** Whose attempts, and who asks. */
  studentID: string;
  groupID: string;
  groupIDs: string[];
  impersonateMemberID: string;
  testOwnerID: string;
  isGroupOwner: boolean;
  /** Leaves out the attempts from before the service moved. */
  oldReport: boolean;
  /** The page shows attempts alone, even when there is none yet. */
  attemptPage: boolean;
  fromSpacedPractice: boolean;
  showScoreOnly: boolean;
  /** The page stands in a concept's cover sheet. */
  isCoversheet: boolean;
  /** "tunnel" when the page must offer a way out. */
  mode: string;
  accessToken: string;
  /** Text of a learning platform that belongs into the address leading back to it. */
  extra: string;
  attemptPageReferrer: string;
  /** The practice whose memory boost led here. */
  boosted: { handle: string; name: string } | null;
}

interface DetailsReading extends Reading {
  attemptPageReferrer: string;
  scoreOffset: number;
}

/** All that the details of a practice and its report read differently. */
const details: DetailsReading = {
  isPageView: isGiven,
  isSC: isTrue,
  assignment: ["assignmentId", "assignmentID"],
  referrer: (value) => (value === "concept_details" ? "" : value) || "practice_details",
  attemptPageReferrer: "practice_details",
  scoreOffset: 0,
};
const report: DetailsReading = {
  isPageView: isTrue,
  isSC: isGiven,
  assignment: ["assignmentId"],
  referrer: (value) => value,
  attemptPageReferrer: "report_submissions",
  scoreOffset: 1,
};

export const readDetailsAddress = (href: string) => read(href, details);
export const readReportAddress = (href: string) => read(href, report);

function read(href: string, reading: DetailsReading): DetailsAddress {
  const shared = readPracticeAddress(href, reading);
  const parameter = parameterReader(href);
  const isOn = (name: string) => isTrue(parameter(name));
  const boostedHandle = parameter("shandle");
  const attemptPageReferrer = parameter("attemptPageReferrer") || reading.attemptPageReferrer;
  return {
    ...shared,
    // The practice widget is the site's own, though its player tells the report that it is embedded.
    isEmbed: shared.isEmbed && !shared.isInPracticeWidget,
    testType: shared.testViewhashParam ? shared.testType : shared.testType || parameter("testType"),
    testScoreID: parameter("testScoreID"),
    scoreOffset: Number.parseInt(parameter("scoreOffset"), 10) || reading.scoreOffset,
    eids: parameter("eids"),
    getLatestScore: parameter("getLatestScore"),
    studentID: parameter("studentID"),
    groupID: parameter("groupID"),
    groupIDs: parameter("groupIDs").split(",").filter(Boolean),
    impersonateMemberID: parameter("impersonateMemberID"),
    testOwnerID: parameter("testOwnerID"),
    isGroupOwner: isOn("isGroupOwner"),
    oldReport: isOn("oldReport"),
    attemptPage: isOn("attemptPage"),
    fromSpacedPractice: isOn("fromSpacedPractice"),
    showScoreOnly: isGiven(parameter("showScoreOnly")),
    isCoversheet: isOn("coversheet"),
    mode: parameter("mode"),
    accessToken: parameter("accessToken"),
    extra: parameter("extra"),
    attemptPageReferrer: shared.referrer === "Dashboard" ? "my_dashboard" : attemptPageReferrer,
    boosted: boostedHandle
      ? { handle: `${boostedHandle}-practice`, name: parameter("sname").replaceAll("-", " ") }
      : null,
  };
}
