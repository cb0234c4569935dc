/*
 * Writes addresses by hand and checks what the player's, the details' and the report's readers
 * make of them. The cases cover what names the test, which flags any text sets, how values survive
 * encoding, and which parameters count when they stand only in the return address `ep`. Values
 * also go round in full: an address is read, a link is written by `carried` or `practiceLink`, and
 * the link is read again. The readers take the address as an argument, so the mode of the app, set
 * before each test, matters only for the links that are written.
 */
import { beforeEach, expect, test } from "vitest";
import { settings } from "../../platform/settings";
import { configure } from "../config";
import { getUrlParam } from "./addresses";
import { carried } from "./carried";
import { type DetailsAddress, readDetailsAddress, readReportAddress } from "./details-address";
import { type PlayerAddress, readPlayerAddress } from "./player-address";
import { practiceLink } from "./practice-links";

// The last test switches APP_MODE, so it is set again each time and no test depends on their
// order.
beforeEach(() => void configure({ ...settings(), APP_MODE: false }));

const id = "5a1b2c3d4e5f6a7b8c9d0e1f";
const host = "https://zembra.test/assessment/ui/";

// `toMatchObject` compares only the fields named in a row. With "isSC=false" the player still
// reads true, as any text sets that flag; without a test the reader falls back to `noTest`, so
// even "isSC=1" gives false.
test.each<[string, string, Partial<PlayerAddress>]>([
  [
    "a practice by its handle",
    "?test/view/practice/MAT.ALG.210/Slope of 100%",
    { testType: "practice", testPerma: "practice/Slope%20of%20100%25", branchInfo: "MAT.ALG.210" },
  ],
  [
    "a quiz with special characters",
    "?test/view/quiz/E%3Dmc2%3F/R%26D",
    {
      testPerma: "quiz/E%3Dmc2%3F/R%26D",
      testDetailhashParam: "./?test/detail/quiz/E%3Dmc2%3F/R%26D",
    },
  ],
  ["a test by its id", `?test/view/${id}`, { testId: id, testType: "", testPerma: "" }],
  ["a question", `?test/view/question/${id}`, { testType: "previewQuestion", questionId: id }],
  [
    "a memory boost",
    "?test/view/quiz/A/b&spractice=1&seid=X",
    { testType: "spacedPractice", spacedEID: "X" },
  ],
  ["an id that wins over the route", `?test/view/practice/H&testId=${id}`, { testId: id }],
  ["a type with a title", "?type=practice&title=H&isSC=false", { testPerma: "practice/H", isSC: true }],
  ["no test at all", "?isSC=1&preview=true", { isSC: false, isPreview: "", testPerma: "" }],
  [
    "a return address with parameters of its own",
    "?test/view/practice/H&ep=/a?b=1&context=lti",
    { ep: "/a?b=1&context=lti", context: "lti" },
  ],
  ["a key that its platform hasn't encoded", "?test/view/x&launch_key=ab+c==", { launchKey: "ab+c==" }],
  ["a collection", "?test/view/practice/H&conceptCollectionHandle=alg2::x", { collectionHandle: "alg" }],
  [
    "a restart in the widget",
    "?test/view/practice/H&fromPracticeWidget=true&restartPractice=1",
    {
      isPracticeWidget: false,
      isInPracticeWidget: true,
    },
  ],
])("the address names %s", (_, address, expected) => {
  expect(readPlayerAddress(host + address)).toMatchObject(expected);
});

// Each value holds characters that mean something in an address: a bare "&" would end it, "#"
// would cut off the query, and "+" is kept only for launch parameters.
test.each(["ab+c/d==", "50% & more?", "#1"])(
  "the value %s goes on from page to page as it was",
  (launchKey) => {
    const first = readPlayerAddress(`${host}?test/view/x&launch_key=${encodeURIComponent(launchKey)}`);
    expect(first.launchKey).toBe(launchKey);
    // `carried` has to bring its own "&", or the key would run into the route and not be found by
    // its name.
    const next = `${host}?test/detail/x${carried(first, "launch_key")}`;
    expect(readReportAddress(next).launchKey).toBe(launchKey);
  },
);

// Type, title, test id and flags differ in the return address on purpose. If one leaked,
// `testPerma` would turn from "practice/H" into "quiz/W", for example. The second `ep` has a
// return address of its own, which must stay part of its text.
test("the page to return to tells only what a practice belongs to", () => {
  const theirs = `type=quiz&title=W&testId=${id}&preview=true&scoreOffset=3&embed=true&fromPracticeWidget=true`;
  for (const ep of [
    `/a?${theirs}&assignmentId=9&context=lti`,
    `/a?${theirs}&assignmentId=9&context=lti&ep=/b`,
  ]) {
    for (const written of [ep, encodeURIComponent(ep)]) {
      const address = `${host}?test/view/practice/H&ep=${written}`;
      // `toEqual` compares the whole result, so a field that leaks later fails here too, without
      // being listed.
      expect(readPlayerAddress(address)).toEqual({
        ...readPlayerAddress(`${host}?test/view/practice/H&assignmentId=9&context=lti`),
        ep,
      });
      // 1 is what the report takes when no offset is given; the 3 belongs to the other page.
      expect(readReportAddress(address).scoreOffset).toBe(1);
    }
  }
});

// Unlike `parameterReader`, this one leaves "%2F" encoded; the value still ends before the "#".
test("a parameter is given as it stands", () => {
  expect(getUrlParam("a", `${host}?test/view/x&a=%2F1#b`)).toBe("%2F1");
  expect(getUrlParam("b", host)).toBe("");
});

// One address goes to both readers; the first object is for the details, the second for the
// report. They treat the flags in opposite ways: "false" sets `isPageView` for the details and
// `isSC` for the report.
test.each<[string, string, Partial<DetailsAddress>, Partial<DetailsAddress>]>([
  [
    "flags",
    "&isPageView=false&isSC=false",
    { isPageView: true, isSC: false },
    { isPageView: false, isSC: true },
  ],
  ["an assignment's other name", "&assignmentID=7", { assignmentId: "7" }, { assignmentId: "" }],
  [
    "what is missing",
    "",
    { scoreOffset: 0, referrer: "practice_details", attemptPageReferrer: "practice_details" },
    { scoreOffset: 1, referrer: "", attemptPageReferrer: "report_submissions" },
  ],
])("details and report read %s each in their way", (_, parameters, details, report) => {
  const address = `${host}?test/detail/practice/alg/add-practice${parameters}`;
  expect(readDetailsAddress(address)).toMatchObject(details);
  expect(readReportAddress(address)).toMatchObject(report);
});

test("a report knows the test, the attempt, and whose memory boost led to it", () => {
  const parameters =
    "&testScoreID=42&sname=linear-equations&shandle=linear-equations&groupIDs=1,2&testType=quiz";
  // `ep` isn't encoded here, so it takes everything to the end, "&b=1" included. The type stays ""
  // because the route gives only an id and the `testType` parameter doesn't count.
  expect(readReportAddress(`${host}?test/detail/${id}${parameters}&ep=/a?assignmentId=9&b=1`)).toMatchObject({
    testId: id,
    testType: "",
    testScoreID: "42",
    groupIDs: ["1", "2"],
    boosted: { handle: "linear-equations-practice", name: "linear equations" },
    assignmentId: "9",
    ep: "/a?assignmentId=9&b=1",
  });
  // With a `handle` instead of a `title`, a quiz gets its owner added: "quiz/h/user:3", whose ":"
  // is then encoded.
  expect(readDetailsAddress(`${host}?type=quiz&handle=h&ownerID=3`).testPerma).toBe("quiz/h/user%3A3");
});

test("ways on are hidden by the page's own address, not by the one that it leads back to", () => {
  const short = `${host}?test/detail/${id}&showScoreOnly=true&isGroupOwner=true`;
  const hidden = (address: string) => {
    const { showScoreOnly, isGroupOwner } = readReportAddress(address);
    return [showScoreOnly, isGroupOwner];
  };
  expect(hidden(short)).toEqual([true, true]);
  // The same two flags, now only inside `ep`, must not count.
  expect(hidden(`${host}?test/detail/${id}&ep=${encodeURIComponent(short)}`)).toEqual([false, false]);
});

test.each([
  [true, "/ui/index.html"],
  [false, "/assessment/ui/"],
])("a link to a practice holds from each page, and is read as it was written", (APP_MODE, page) => {
  configure({ ...settings(), APP_MODE });
  const link = practiceLink(
    "detail",
    { branch: "algebra", handle: "50% more" },
    { isPageView: true, assignmentId: "", collectionHandle: "alg" },
    "/home?a=1&b=2",
  );
  // A string given to `toMatch` is searched for as it is, so its "?" needs no escaping. The empty
  // `assignmentId` must not appear in the link.
  expect(link).toMatch(
    `${page}?test/detail/practice/algebra/50%25%20more&isPageView=true&collectionHandle=alg&ep=`,
  );
  // The link starts at the root, so it needs the origin to be a full address. The "&b=2" comes
  // back within `ep`, which shows that the return address was encoded.
  expect(readDetailsAddress(location.origin + link)).toMatchObject({
    testHandle: "50% more",
    branchInfo: "algebra",
    collectionHandle: "alg",
    ep: `${location.origin}/home?a=1&b=2`,
  });
});
