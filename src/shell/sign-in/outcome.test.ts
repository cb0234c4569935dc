import { beforeEach, expect, test, vi } from "vitest";
import { openedPages } from "../../../tests/setup/opened";
import { addPreFilter } from "../../platform/http";
import "../app-state";
import { davidiveDarHelper } from "../helper";
import "./outcome";

const helper = davidiveDarHelper;
const signedIn = { responseHeader: { status: 0 }, response: { member: { uID: 7, firstName: "Ada" } } };

/** What the service says of the member; null for a failure. */
let reply: unknown;
addPreFilter((settings, _original, request) => {
  request.abort();
  if (reply) settings.success?.(reply, "success", request);
  else settings.error?.(request, "error", "");
});

const bindGPlayClickEvent = vi.fn();
const bindFBLoginClickEvent = vi.fn();
const logSignInEvent = vi.fn((_event: object, callback: () => void) => callback());
Object.assign(helper, { bindGPlayClickEvent, bindFBLoginClickEvent, logSignInEvent });

beforeEach(() => {
  vi.clearAllMocks();
  reply = signedIn;
  document.body.innerHTML = `<section id="landing-screen">
    <p id="message" class="hide"></p><p id="message-signup" class="hide"></p></section>
    <div id="signInOverlay"></div>`;
});

const shownMessage = () => document.querySelector("#message:not(.hide)")?.textContent;
const isWaiting = () => !document.getElementById("signInOverlay")!.classList.contains("hide");

test("a finished sign-in is recorded and leads home", () => {
  const close = vi.fn();
  helper.loginSuccess("reply", { on() {}, close }, "facebook");
  expect(logSignInEvent.mock.calls[0]![0]).toEqual({ memberID: 7, authType: "facebook" });
  expect(openedPages()).toEqual(["ui/davidivedar/index.html"]);
  expect(close).toHaveBeenCalledOnce();
  expect(document.querySelector("#landing-screen > .load-message")!.textContent).toBe("loading...");
});

test.each([
  ["nobody signed in", { responseHeader: { status: 11009 }, response: {} }],
  ["no member", { responseHeader: { status: 0 }, response: {} }],
  ["no answer", null],
])("a sign-in that the service doesn't know can be tried again: %s", (_, answer) => {
  reply = answer;
  helper.loginSuccess(true);
  expect(shownMessage()).toBe("There was an error signing you in. Please try again or try later.");
  expect(isWaiting()).toBe(false);
  expect(bindGPlayClickEvent).toHaveBeenCalled();
  expect(openedPages()).toEqual([]);
});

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
