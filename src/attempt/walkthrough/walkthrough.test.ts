/*
 * Plays the walkthrough from its entry point to its callbacks, in the browser and in the app.
 * Requests are held in `sent` until a test answers them, so the tests decide what the service
 * knows and when it says so. The indexes into `sent` count from the start of a test, which needs
 * the list to be empty by then.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { fail, line, reply, sent } from "../../../tests/setup/held-requests";
import { until } from "../../../tests/setup/until";
import { settings } from "../../platform/settings";
import { readCookie, writeCookie } from "../../platform/storage";
import { configure } from "../../runtime/config";
import { appLocalStorage } from "../../shell/app-state";
import { adaptiveWalkthrough } from "./index";
import { askIfSeen } from "./seen";

let container: HTMLElement;
const success = vi.fn();
const exit = vi.fn();

const ASKED = "GET /vbd/get/appdata/practice_walkthrough";
const SAVED = 'POST /vbd/save/appdata/practice_walkthrough {"walkthrough":"walkthrough"}';

// Both places that can hold the flag are reset, as a flag left by one test would make the next
// skip the walkthrough.
beforeEach(() => {
  container?.remove();
  container = document.body.appendChild(document.createElement("section"));
  success.mockClear();
  exit.mockClear();
  writeCookie("walkthrough", "", { days: 0 });
  appLocalStorage.setItem("walkthrough", "");
});

const begin = (isUserSignedin = false) =>
  adaptiveWalkthrough.init({ container, isUserSignedin, success, exit });
const heading = () => container.querySelector("li:not([inert]) h2")?.textContent;
/**
 * `click()` alone doesn't move the focus, and the walkthrough looks at the focused element to see
 * whether the pressed arrow is now hidden.
 */
function press(name: string): void {
  const control = container.querySelector<HTMLElement>(name)!;
  control.focus();
  control.click();
}
const key = (name: string) =>
  document.body.dispatchEvent(new KeyboardEvent("keydown", { key: name, bubbles: true, cancelable: true }));

// The columns are the case, signed in or not, the cookie, the flag in the service's reply, the
// expected requests and the outcome. An undefined flag means that no reply is given, since a
// guest's page sends no request.
test.each([
  ["a guest who is new", false, "", undefined, [], "shown"],
  ["a guest who is known here", false, "walkthrough", undefined, [], "skipped"],
  ["a member who is new", true, "", "", [ASKED, SAVED], "shown"],
  ["a member who is known here only", true, "walkthrough", "", [ASKED, SAVED], "skipped"],
  ["a member who is known elsewhere only", true, "", "walkthrough", [ASKED], "skipped"],
])("on the web, %s", async (_, isSignedIn, cookie, flag, requests, outcome) => {
  configure({ ...settings(), APP_MODE: false });
  if (cookie) writeCookie("walkthrough", cookie);
  begin(isSignedIn);
  if (flag !== undefined) {
    const userdata = flag ? { walkthrough: flag } : undefined;
    sent[0]!.success!(JSON.stringify({ response: { userdata } }), "success", {} as never);
  }
  expect(sent.map(line)).toEqual(requests);
  if (outcome === "shown") await expect.poll(heading).toBe("START BY GETTING 10 RIGHT");
  // For the member who is known here only, `success` runs before the reply, and the reply must not
  // run it a second time.
  expect(success).toHaveBeenCalledTimes(outcome === "skipped" ? 1 : 0);
  // After a skip the cookie stays as it was, even when the service knew the flag.
  await until(() => expect(readCookie("walkthrough")).toBe(outcome === "shown" ? "walkthrough" : cookie));
});

test("a page that only asks takes it from nobody", () => {
  configure({ ...settings(), APP_MODE: false });
  const tell = vi.fn();
  askIfSeen(true, tell, { onlyAsking: true });
  reply(sent[0], 0);
  expect(tell).toHaveBeenCalledWith(false);
  expect(sent.map(line)).toEqual([ASKED]);
});

test("a service that can't say keeps nobody from practising", () => {
  configure({ ...settings(), APP_MODE: false });
  begin(true);
  fail(sent[0], 503);
  expect(success).toHaveBeenCalledOnce();
  begin(true);
  reply(sent[1], 0); // no text at all: as if the service knew nothing
  // The index is 2 because the failed first try saved nothing: 0 and 1 are the two questions to
  // the service.
  expect(line(sent[2]!)).toBe(SAVED);
});

test("in the app it comes once, and goes back slide by slide", async () => {
  configure({ ...settings(), APP_MODE: true });
  begin(true);
  // The flag is written once the walkthrough is drawn, so this wait covers the late loading too.
  await until(() => expect(appLocalStorage.getItem("walkthrough")).toBe("walkthrough"));
  press(".next");
  press(".next");
  expect(heading()).toBe("HELP WHEN YOU NEED IT");
  expect(container.querySelector<HTMLElement>(".next")!.hidden).toBe(true);
  // Slide 3 hides the pressed arrow, so the focus has moved on to the start button.
  expect(document.activeElement?.textContent.trim()).toBe("Start practicing");
  expect(container.querySelector<HTMLElement>(".start")!.dataset.ovWalkthrough_slide).toBe("3");
  key("Escape");
  expect(heading()).toBe("ADAPTIVE QUESTIONS");
  // Back to slide 1, where Escape closes instead of going back a slide.
  press(".position-1.ovtrack-user-action");
  key("Escape");
  expect(exit).toHaveBeenCalledOnce();
  expect(container.textContent.trim()).toBe("");

  begin(true);
  // Leaving through `exit` didn't count as `success`: the one call comes from the second start,
  // which finds the flag.
  expect(success).toHaveBeenCalledOnce();
  expect(sent).toEqual([]);
});
