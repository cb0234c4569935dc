/*
 * Presses the real controls that `showMoreOptions` draws, then checks the dialogs that open and
 * the orders that reach the tests' service. The tests share one container and begin with ben
 * signed in at the service; whether the options treat him as guest, student or teacher depends on
 * the settings passed. Dialogs are removed after each test, because the helpers search the whole
 * document.
 */
import "../../../www/styles/main.css";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { answerNext, received } from "../../../tests/setup/service";
import { showMoreOptions } from "./actions";
import { customizeAddress, type MoreOptions } from "./state";

/**
 * With `testPerma` empty, the worksheet is ordered under "practice/Lines-practice"; tests that set
 * it order under that name instead.
 */
const practice = {
  encodedID: "MAT.ALG.130",
  artifactID: "7",
  testTitle: "Lines",
  testPerma: "",
  testHandle: "Lines-practice",
};
const container = document.createElement("div");
/**
 * The whole trimmed text must match: a looser search for "Download" would find "Download
 * worksheet" first. A missing control throws, which fails the test at that press.
 */
const press = (text: string) =>
  [...document.querySelectorAll<HTMLElement>("button, a")]
    .find((control) => control.textContent?.trim() === text)!
    .click();
const open = () => document.querySelector(".reveal-modal.open");

const signIn = (login: string, token: string) =>
  fetch("/auth/login/member", { method: "POST", body: new URLSearchParams({ login, token }) });

beforeEach(async () => {
  // Appending an element that is already in the page moves it, so there is never a second copy.
  document.body.append(container);
  await signIn("ben", "blackboard");
});
afterEach(() => {
  for (const element of document.querySelectorAll(".reveal-modal, .reveal-modal-bg")) element.remove();
  vi.restoreAllMocks();
});

test("a guest is asked to join first, whatever it is that they want", () => {
  showMoreOptions(container, { ...practice, isSignedIn: false, isStudent: false });
  for (const wish of ["Assign to class", "Customize", "Download worksheet"]) {
    press(wish);
    expect(open()?.textContent).toContain("Sign in or join Zembra to practice");
    // Closed here so that the next wish must open a dialog of its own to pass.
    open()!.querySelector<HTMLElement>(".close-reveal-modal")!.click();
  }
});

test("a student gets a worksheet without answers, and no teacher's tools", async () => {
  await answerNext("/assessment/api/export/test/practice/Lines-practice", { response: {} });
  showMoreOptions(container, { ...practice, isSignedIn: true, isStudent: true });
  expect(container.textContent).not.toContain("Customize");
  press("Download worksheet");
  press("PDF");
  // Polled because the message comes only after the service's answer and a further pause of 600
  // ms.
  await expect.poll(() => open()?.textContent).toContain("Your worksheet is being generated.");
  const [order] = await received("/assessment/api/export/test/practice/Lines-practice");
  expect(order!.form).toEqual({ renderer: "pdf", answer_key: "none" });
});

test("a teacher chooses the answer key, and hears when nothing comes of it", async () => {
  showMoreOptions(container, {
    ...practice,
    testPerma: "quiz/lines/ben",
    isSignedIn: true,
    isStudent: false,
  });
  // The dropped reply makes the order fail for a reason other than "signed out", which leads to
  // the general message.
  await answerNext("/assessment/api/export/test/quiz/lines/ben", { drop: true });
  press("Download worksheet");
  press("HTML");
  // The choice has to be made before "Download" is pressed, as that press reads the checked input.
  document.querySelector<HTMLElement>("#download-full")!.click();
  press("Download");
  await expect.poll(() => open()?.textContent).toContain("Your worksheet could not be generated.");
  const [order] = await received("/assessment/api/export/test/quiz/lines/ben");
  expect(order!.form).toEqual({ renderer: "html", answer_key: "full" });
});

test("no worksheet goes to somebody who has signed in since the page was drawn", async () => {
  const testPerma = "quiz/planes/ben";
  const before = await received("/assessment/api/get/info/my");
  showMoreOptions(container, { ...practice, testPerma, isSignedIn: true, isStudent: true });
  // The member must be looked up while ben is still signed in. If cleo signed in sooner, she could
  // be taken for the member to whom the options were shown.
  await expect.poll(() => received("/assessment/api/get/info/my")).not.toEqual(before);
  await signIn("cleo", "switchboard");
  press("Download worksheet");
  press("PDF");
  await expect.poll(() => open()?.textContent).toContain("You aren't signed in here any more.");
  // No other test here orders under this name, so an empty list shows that nothing was sent.
  expect(await received(`/assessment/api/export/test/${testPerma}`)).toEqual([]);
});

test("the quiz builder's address ends with the whole one of this page", () => {
  // `customizeAddress` reads only `encodedID` and these two parts of the location, so partial
  // objects are enough.
  const page = { pathname: "/assessment/ui/", search: "?test/detail/x&a=1&b=2" } as Location;
  expect(customizeAddress(practice as MoreOptions, page)).toMatch(
    /\/create\/exercise\/test\/\?referrer=coversheet&questionEID=MAT\.ALG\.130&coversheetUrl=\/assessment\/ui\/\?test\/detail\/x&a=1&b=2$/,
  );
});
