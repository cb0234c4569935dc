/*
 * Checks where the start of the app and the end of a sign-in lead, without a server and without
 * leaving the test page. A request filter answers from `replies`, and a navigation listener notes
 * in `opened` the pages that the code asks for. The tests call the members that importing
 * `./routing` puts on the helper, and then compare `opened`, the stored state and the message on
 * the page. Before each test the shared records, the stored state and the markup are set anew.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { addPreFilter } from "../platform/http";
import { localStore, readCookie } from "../platform/storage";
import "../runtime/config";
import { davidiveDarHelper } from "./helper";
import "./app-state";
import "./routing";

const helper = davidiveDarHelper;
const state = helper.appLocalStorage;

const opened: string[] = [];
// Cancels a move to another document, which would end the test run, and keeps its address without
// the origin: `login.html`, for example. Moves within the document pass.
navigation.addEventListener("navigate", (event) => {
  if (event.destination.sameDocument) return;
  event.preventDefault();
  opened.push(event.destination.url.replace(`${location.origin}/`, ""));
});

/**
 * Status 0 together with a member is what `askForMember` takes for signed in; fields passed here
 * are added to the member or replace its own.
 */
const signedIn = (member: object = {}) => ({
  responseHeader: { status: 0 },
  response: { member: { uID: 7, firstName: "Ada", ...member } },
});
const signedOut = { responseHeader: { status: 11009 }, response: {} };

/** What the service says next, by a part of the address; null for a failure. */
let replies: Record<string, unknown>;
// Stops the request and calls its callbacks at once, so a test can look at the outcome right after
// the call. A part that is missing from `replies` counts as a failure, just like null.
addPreFilter((settings, _original, request) => {
  request.abort();
  const reply = Object.entries(replies).find(([part]) => settings.url.includes(part))?.[1];
  if (reply) settings.success?.(reply, "success", request);
  else settings.error?.(request, "error", "");
});

const checkForNetwork = vi.fn();
const bindGPlayClickEvent = vi.fn();
const bindFBLoginClickEvent = vi.fn();
/**
 * Calls back at once, because `loginSuccess` opens the home page only from this callback.
 */
const logSignInEvent = vi.fn((_event: object, callback: () => void) => callback());
// The routing code looks these up on the helper at the time of the call, so replacing them there
// is enough.
Object.assign(helper, { checkForNetwork, bindGPlayClickEvent, bindFBLoginClickEvent, logSignInEvent });

beforeEach(() => {
  // Forgets the calls but keeps the implementations, so `logSignInEvent` still calls back.
  vi.clearAllMocks();
  // A stored `practiceHandle` outlives the start that used it, and would win over the assignment
  // last open in a later case.
  localStore.remove("davidive_dar_config");
  opened.length = 0;
  replies = {
    "/get/info/my": signedIn(),
    "/artifact/MAT%26130": { response: { results: [{ handle: "slope" }] } },
    "/artifact/gone": { response: { results: [] } },
  };
  // The overlay begins without `hide`, so a test can tell that the code under test has hidden it.
  document.body.innerHTML = `<section id="landing-screen">
    <p id="message" class="hide"></p><p id="message-signup" class="hide"></p></section>
    <div id="signInOverlay"></div>`;
});

const home = "ui/davidivedar/index.html";
const slope = "ui/index.html?test/detail/practice/slope-practice&isPageView=true";

// Each row gives the pending state and the page it leads to. The id `1&2` must arrive as `1%262`,
// or the ampersand would split the query. A stored practice with an equals sign is read as a
// query, whose title is the handle.
test.each<[string, Record<string, unknown>, string]>([
  ["nothing pending", {}, home],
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
  for (const [field, value] of Object.entries(pending)) state.setItem(field, value);
  helper.checkLogin();
  expect(opened).toEqual([page]);
  expect(helper.getUserInfo().userName).toBe("Ada");
});

test("of two targets one waits for the next start, and a practice for good", () => {
  state.setItem("myAssignmentId", "12");
  state.setItem("coversheetEid", "MAT&130");
  state.setItem("practiceHandle", "fractions-practice");
  // The first start takes the assignment and the second the concept, each cleared as it is read.
  // The practice is only read, so the third and the fourth start both open it.
  for (let start = 1; start <= 4; start++) helper.checkLogin();
  const fractions = slope.replace("slope", "fractions");
  expect(opened).toEqual([`${home}?assignmentPage=true&assignmentId=12`, slope, fractions, fractions]);

  // For a member enrolled in the challenge, the stored practice is dropped and the home page opens
  // instead.
  replies["/get/info/my"] = signedIn({ summerChallenge: { enroll: true } });
  helper.checkLogin();
  expect(opened.at(-1)).toBe(home);
  expect(state.getItem("practiceHandle")).toBe(false);
});

test("no start ends on the logo", () => {
  helper.checkLogin(true);
  expect(opened).toEqual([]);
  expect(helper.getUserInfo().uID).toBe(7);

  // Another status, a missing member and a reply that is plain text all count as nobody signed in.
  // Taking the address out with `pop` leaves the list empty for the check after the loop.
  for (const reply of [signedOut, { responseHeader: { status: 0 }, response: {} }, "maintenance"]) {
    replies["/get/info/my"] = reply;
    helper.checkLogin();
    expect(opened.pop()).toBe("login.html");
  }
  replies["/get/info/my"] = null;
  helper.checkLogin();
  expect(opened).toEqual([]);
  expect(checkForNetwork).toHaveBeenCalledExactlyOnceWith(true);
});

test("a link that can't be followed without network waits for the next try", () => {
  state.setItem("coversheetEid", "MAT&130");
  const { "/artifact/MAT%26130": concept, ...withoutConcept } = replies;
  // Without its entry the request for the concept fails. The concept was already taken from the
  // state by then, so the second try works only because the failure puts it back.
  replies = withoutConcept;
  helper.checkLogin();
  expect(opened).toEqual([]);
  expect(checkForNetwork).toHaveBeenCalledExactlyOnceWith(true);

  replies["/artifact/MAT%26130"] = concept;
  helper.checkLogin();
  expect(opened).toEqual([slope]);
});

/**
 * Undefined while the line is hidden, which is what the cases without a message expect.
 */
const shownMessage = () => document.querySelector("#message:not(.hide)")?.textContent;
const isWaiting = () => !document.getElementById("signInOverlay")!.classList.contains("hide");

test("a finished sign-in is recorded and leads home", () => {
  const close = vi.fn();
  helper.loginSuccess("reply", { on() {}, close }, "facebook");
  expect(logSignInEvent.mock.calls[0]![0]).toEqual({ memberID: 7, authType: "facebook" });
  expect(opened).toEqual([home]);
  expect(close).toHaveBeenCalledOnce();
  expect(document.querySelector("#landing-screen > .load-message")!.textContent).toBe("loading...");
});

// The first two replies give no member and the third is a failed request; the three end in the
// same refusal.
test.each([
  ["nobody signed in", signedOut],
  ["no member", { responseHeader: { status: 0 }, response: {} }],
  ["no answer", null],
])("a sign-in that the service doesn't know can be tried again: %s", (_, reply) => {
  replies["/get/info/my"] = reply;
  helper.loginSuccess(true);
  expect(shownMessage()).toBe("There was an error signing you in. Please try again or try later.");
  expect(isWaiting()).toBe(false);
  expect(bindGPlayClickEvent).toHaveBeenCalled();
  expect(opened).toEqual([]);
});

// The code 4201 counts as a number and as text, while 1001 and 1002 count only as the bare error
// text. Anything else, even no error at all, shows the message.
test.each([
  [{ errorCode: 4201 }, undefined],
  [{ errorCode: "4201" }, undefined],
  ["1001", undefined],
  ["1002", undefined],
  ["1003", "There was a problem signing you in. Please try again or try later."],
  [undefined, "There was a problem signing you in. Please try again or try later."],
])("a failed sign-in with %o says: %s", (error, message) => {
  helper.loginError(error);
  expect(shownMessage()).toBe(message);
  expect(isWaiting()).toBe(false);
  expect(bindFBLoginClickEvent).toHaveBeenCalled();
});

test("a cookie's value can't bring attributes or other cookies", () => {
  helper.createCookie("routing-test", "a=b c", 1);
  expect(readCookie("routing-test")).toBe("a=b c");
  // A semicolon in the value, or in the name below, makes `createCookie` return before it writes,
  // so the first cookie keeps its value. An equals sign is refused in a name only.
  helper.createCookie("routing-test", "x; max-age=0");
  helper.createCookie("routing-test=x; path", "/");
  expect(readCookie("routing-test")).toBe("a=b c");
});
