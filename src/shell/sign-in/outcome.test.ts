/*
 * Runs the end of a provider's sign-in against a small page and prepared service answers. Each
 * test starts with a button already pressed and the overlay showing, then looks at the message,
 * the overlay, the opened pages and whether the button works again.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { answerRequests } from "../../../tests/setup/answered-requests";
import { openedPages } from "../../../tests/setup/opened";
import { logSignInEvent } from "../tracking/app-events";
import { loginError, loginSuccess } from "./outcome";
import { armButtons } from "./social";

const signedIn = { responseHeader: { status: 0 }, response: { member: { uID: 7, firstName: "Ada" } } };

/** What the service says of the member; null for a failure. */
let reply: unknown;
// Passed as a function, so a test can still change `reply` before it signs in.
answerRequests(() => reply);

vi.mock("../tracking/app-events", { spy: true });
// The tests look at the result right after the call, so the logging has to call back at once.
vi.mocked(logSignInEvent).mockImplementation((_event, callback) => callback());
const press = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  reply = signedIn;
  document.body.innerHTML = `<section id="landing-screen">
    <p id="message" class="hide"></p><p id="message-signup" class="hide"></p></section>
    <button class="provider"></button><div id="signInOverlay"></div>`;
  armButtons("provider", press);
  document.querySelector("button")!.click();
  // Forgets the press that began the sign-in; a later count of one then proves that the button was
  // armed again.
  press.mockClear();
});

const shownMessage = () => document.querySelector("#message:not(.hide)")?.textContent;
/**
 * The overlay starts without "hide", so false means that the code took it away.
 */
const isWaiting = () => !document.getElementById("signInOverlay")!.classList.contains("hide");

test("a finished sign-in is recorded and leads home", () => {
  const close = vi.fn();
  loginSuccess("reply", { on() {}, close }, "facebook");
  expect(vi.mocked(logSignInEvent).mock.calls[0]![0]).toEqual({ memberID: 7, authType: "facebook" });
  expect(openedPages()).toEqual(["ui/davidivedar/index.html"]);
  expect(close).toHaveBeenCalledOnce();
  expect(document.querySelector("#landing-screen > .load-message")!.textContent).toBe("loading...");
});

// Neither a status of 0 without a member nor a missing answer may pass for a sign-in.
test.each([
  ["nobody signed in", { responseHeader: { status: 11009 }, response: {} }],
  ["no member", { responseHeader: { status: 0 }, response: {} }],
  ["no answer", null],
])("a sign-in that the service doesn't know can be tried again: %s", (_, answer) => {
  reply = answer;
  loginSuccess(true);
  expect(shownMessage()).toBe("There was an error signing you in. Please try again or try later.");
  expect(isWaiting()).toBe(false);
  document.querySelector("button")!.click();
  expect(press).toHaveBeenCalledOnce();
  expect(openedPages()).toEqual([]);
});

// The first four are the person's own choice and leave the message line hidden, hence undefined.
// The code 4201 counts as a number and as text.
test.each([
  [{ errorCode: 4201 }, undefined],
  [{ errorCode: "4201" }, undefined],
  ["1001", undefined],
  ["1002", undefined],
  ["1003", "There was a problem signing you in. Please try again or try later."],
  [undefined, "There was a problem signing you in. Please try again or try later."],
])("a failed sign-in with %o says: %s", (error, message) => {
  loginError(error);
  expect(shownMessage()).toBe(message);
  expect(isWaiting()).toBe(false);
  document.querySelector("button")!.click();
  expect(press).toHaveBeenCalledOnce();
});
