import { beforeEach, expect, test, vi } from "vitest";
import { answerRequests, replyIn } from "../../../tests/setup/answered-requests";
import { opened, openedPages } from "../../../tests/setup/opened";
import { localStore } from "../../platform/storage";
import { appLocalStorage, type Field, getUserInfo } from "../app-state";
import { checkForNetwork } from "../notices/network";
import { checkLogin, openFirstPage } from "./routing";

const state = appLocalStorage;

const signedIn = (member: object = {}) => ({
  responseHeader: { status: 0 },
  response: { member: { uID: 7, firstName: "Ada", ...member } },
});
const signedOut = { responseHeader: { status: 11009 }, response: {} };

/** What the service says next, by a part of the address; null for a failure. */
let replies: Record<string, unknown>;
answerRequests(({ url }) => replyIn(replies, url));

vi.mock("../notices/network", { spy: true });

beforeEach(() => {
  vi.clearAllMocks();
  localStore.remove("davidive_dar_config");
  replies = {
    "/get/info/my": signedIn(),
    "/artifact/MAT%26130": { response: { results: [{ handle: "slope" }] } },
    "/artifact/gone": { response: { results: [] } },
  };
});

const home = "ui/davidivedar/index.html";
const slope = "ui/index.html?test/detail/practice/slope-practice&isPageView=true";

test.each<[string, Record<string, unknown>, string]>([
  ["nothing pending", {}, home],
  [
    "a link that started the app, which the home page follows",
    { url: "zembraapp://assignment?assignmentPage=true", coversheetEid: "MAT&130", practiceHandle: "slope" },
    home,
  ],
  ["an assignment", { myAssignmentId: "1&2" }, `${home}?assignmentPage=true&assignmentId=1%262`],
  ["the assignments", { assignmentPage: "true" }, `${home}?assignmentPage=true`],
  ["a concept", { coversheetEid: "MAT&130" }, slope],
  ["a concept that is gone", { coversheetEid: "gone" }, home],
  ["a practice by its query", { practiceHandle: "type=practice&title=slope-practice" }, slope],
  ["a practice by its handle", { practiceHandle: "slope-practice" }, slope],
  [
    "the assignment last open",
    { assignmentHandle: true, currentAssignmentId: 12 },
    `${home}?assignmentPage=true&assignmentId=12`,
  ],
])("after the sign-in check opens: %s", (_, pending, page) => {
  for (const [field, value] of Object.entries(pending)) state.setItem(field as Field, value as string);
  checkLogin();
  expect(openedPages()).toEqual([page]);
  expect(getUserInfo().userName).toBe("Ada");
});

test("an assignment that a notification opened before the sign-in opens once, right after it", () => {
  state.setItem("myAssignmentId", "12");
  state.setItem("assignmentPage", "true"); // the same link leaves both
  openFirstPage();
  openFirstPage();
  checkLogin();
  expect(openedPages()).toEqual([`${home}?assignmentPage=true&assignmentId=12`, home, home]);
});

test("of two targets one waits for the next start, and a practice for good", () => {
  state.setItem("myAssignmentId", "12");
  state.setItem("coversheetEid", "MAT&130");
  state.setItem("practiceHandle", "fractions-practice");
  for (let start = 1; start <= 4; start++) checkLogin();
  const fractions = slope.replace("slope", "fractions");
  expect(openedPages()).toEqual([`${home}?assignmentPage=true&assignmentId=12`, slope, fractions, fractions]);

  replies["/get/info/my"] = signedIn({ summerChallenge: { enroll: true } });
  checkLogin();
  expect(openedPages().at(-1)).toBe(home);
  expect(state.getItem("practiceHandle")).toBe(false);
});

test("no start ends on the logo", () => {
  checkLogin(true);
  expect(openedPages()).toEqual([]);
  expect(getUserInfo().uID).toBe(7);

  for (const reply of [signedOut, { responseHeader: { status: 0 }, response: {} }, "maintenance"]) {
    replies["/get/info/my"] = reply;
    checkLogin();
  }
  expect(openedPages()).toEqual(["login.html", "login.html", "login.html"]);
  opened.length = 0;
  replies["/get/info/my"] = null;
  checkLogin();
  expect(openedPages()).toEqual([]);
  expect(checkForNetwork).toHaveBeenCalledExactlyOnceWith(true);
});

test("a link that can't be followed without network waits for the next try", () => {
  state.setItem("coversheetEid", "MAT&130");
  const { "/artifact/MAT%26130": concept, ...withoutConcept } = replies;
  replies = withoutConcept;
  checkLogin();
  expect(openedPages()).toEqual([]);
  expect(checkForNetwork).toHaveBeenCalledExactlyOnceWith(true);

  replies["/artifact/MAT%26130"] = concept;
  checkLogin();
  expect(openedPages()).toEqual([slope]);
});
