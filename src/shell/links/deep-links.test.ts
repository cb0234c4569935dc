import { beforeEach, expect, test, vi } from "vitest";
import { answerRequests } from "../../../tests/setup/answered-requests";
import { openedPages } from "../../../tests/setup/opened";
import { until } from "../../../tests/setup/until";
import { phone } from "../../platform/phone";
import { pretended } from "../../platform/phone/pretend-phone";
import { encryptData } from "../../runtime/encoding";
import { onUnsentAnswers } from "../../runtime/requests/unsent-answers";
import { appLocalStorage } from "../app-state";
import { createCookie } from "../sign-in/cookies";
import { loginSuccess } from "../sign-in/outcome";
import { slots } from "../slots";
import { getUrlParams, handleOpenURL, redirectAppLaunched, redirectURL } from "./deep-links";

const state = appLocalStorage;

answerRequests(({ url }) => ({
  response: { results: url.includes("/artifact/MAT.ALG.130?") ? [{ handle: "slope" }] : [] },
}));

const clearCookies = vi.spyOn(phone.cookies!, "clear").mockImplementation((done) => done());
vi.mock("../sign-in/cookies", { spy: true });
vi.mock("../sign-in/outcome", { spy: true });
vi.mocked(loginSuccess).mockReturnValue();
window.handleOpenURL = handleOpenURL;

beforeEach(() => {
  vi.clearAllMocks();
  slots.appIsOpen = false;
  for (const field of [
    "url",
    "google-auth-token",
    "myAssignmentId",
    "coversheetEid",
    "assignmentPage",
  ] as const) {
    state.setItem(field, "");
  }
  document.body.innerHTML = `<p id="message" class="hide"></p>`;
});

const token = "0123456789abcdef".repeat(4);

/** A link as the sign-in service makes it. */
function signInLink(payload: string): string {
  const { SECRET_KEY, AUTH_AES_SECRET_KEY } = assessment_configs;
  assessment_configs.SECRET_KEY = AUTH_AES_SECRET_KEY;
  const data = encryptData(encodeURIComponent(payload));
  assessment_configs.SECRET_KEY = SECRET_KEY;
  return `zembraapp://login?data=${data}`;
}

test("a sign-in link brings its cookies once, and the sign-in goes on when the phone has them", async () => {
  const kept: (() => void)[] = [];
  vi.spyOn(phone.cookies!, "set").mockImplementation((_, done) => void kept.push(done));
  const link = signInLink(`${token}{"session":"é 1","number":2}`);
  state.setItem("google-auth-token", token);
  pretended.openLink(` ${link}\n`);
  expect(vi.mocked(createCookie).mock.calls).toEqual([
    ["session", "é 1", 15],
    ["number", "2", 15],
  ]);
  expect(loginSuccess).not.toHaveBeenCalled();
  for (const done of kept) done();
  await until(() => expect(loginSuccess).toHaveBeenCalledExactlyOnceWith(true, null, "google"));

  pretended.openLink(link);
  expect(clearCookies).toHaveBeenCalledOnce();
  expect(createCookie).toHaveBeenCalledTimes(2);
});

test.each([
  ["without a payload", () => "zembraapp://login"],
  ["that can't be deciphered", () => "zembraapp://login?data=MDA=abc"],
  ["of another sign-in", () => signInLink(`${"f".repeat(64)}{"session":"1"}`)],
  ["without cookies", () => signInLink(`${token}null`)],
  ["that is cut off", () => signInLink(`${token}{"session":`)],
])("a sign-in link %s leaves the member as they are", (_, link) => {
  state.setItem("google-auth-token", token);
  pretended.openLink(link());
  expect(document.querySelector("#message:not(.hide)")!.textContent).toBe(
    "There was a problem signing you in. Please try again or try later.",
  );
  expect(clearCookies).not.toHaveBeenCalled();
  expect(createCookie).not.toHaveBeenCalled();
});

test("nobody can sign in with a link that no sign-in waits for", () => {
  pretended.openLink(signInLink(`{"session":"1"}`));
  expect(createCookie).not.toHaveBeenCalled();
});

test.each([
  [
    "zembraapp://coversheet?eid=MAT.ALG.130",
    ["ui/index.html?test/detail/practice/slope-practice&isPageView=true"],
  ],
  ["zembraapp://assignment?assignmentPage=true", ["ui/davidivedar/index.html?assignmentPage=true"]],
  [
    "zembraapp://assignment?assignmentPage=true&assignmentId=1%262",
    ["ui/davidivedar/index.html?assignmentPage=true&assignmentId=1%262"],
  ],
  ["zembraapp://assignment?assignmentId=12", []],
  ["zembraapp://other?eid=MAT.ALG.130&assignmentPage=true", []],
])("%s opens %j", (link, pages) => {
  slots.appIsOpen = true;
  redirectAppLaunched(link);
  expect(openedPages()).toEqual(pages);
});

test("a link to a practice that is gone tells so", () => {
  redirectURL("zembraapp://coversheet?eid=gone");
  expect(document.querySelector(".message-title")!.textContent).toBe("We can't find this practice");
});

test("links wait for a screen that can follow them", () => {
  pretended.openLink("zembraapp://coversheet?eid=MAT.ALG.130");
  expect(state.getItem("url")).toBe("zembraapp://coversheet?eid=MAT.ALG.130");

  state.setItem("coversheetEid", "MAT.ALG.1");
  const page = location.href;
  history.replaceState(null, "", "/ui/index.html?test/view/practice/slope-practice&isPageView=true");
  redirectAppLaunched("zembraapp://assignment?assignmentPage=true&assignmentId=12");
  expect((["myAssignmentId", "assignmentPage", "coversheetEid"] as const).map(state.getItem)).toEqual([
    "12",
    "true",
    false,
  ]);
  expect(openedPages()).toEqual([]);

  history.replaceState(null, "", page);
  let isTyped = true;
  onUnsentAnswers(() => isTyped);
  redirectAppLaunched("zembraapp://assignment?assignmentPage=true&assignmentId=12");
  expect(openedPages()).toEqual([]);
  isTyped = false;
  redirectAppLaunched("zembraapp://assignment?assignmentPage=true&assignmentId=12");
  expect(openedPages()).toHaveLength(1);
});

test("a parameter that comes again holds all its values", () => {
  expect(getUrlParams("zembraapp://x?a=1&b=QUJD==&a=2?c=3")).toEqual({ a: ["1", "2"], b: "QUJD==" });
  expect(getUrlParams("zembraapp://x")).toEqual({});
});
