/*
 * These tests drive the adaptive layer from outside, through its public methods, its buttons and
 * the requests it sends. A pause record puts the page up, a click on a data-action button starts
 * something, and the test then answers the last request by hand. What comes of it is read from the
 * document or from mocks on the player's view and the attempt's page. The layer keeps its state in
 * modules, so that state lasts from one test to the next, while the mocked view and page are put
 * in afresh before each.
 */
import "../../../www/styles/main.css";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { reply, sent } from "../../../tests/setup/held-requests";
import { type BrowserWindow, phone } from "../../platform/phone";
import { settings } from "../../platform/settings";
import { ae, type PlayerView } from "../../runtime/ae";
import { configure } from "../../runtime/config";
import { type AttemptPage, showOn } from "../page";
import { adaptiveApp } from "./layer";
import type { PauseRecord } from "./state";

const record: PauseRecord = {
  testTitle: "Practice of Lines Practice",
  questionExhausted: true,
  resourceSettings: { encodedID: "MAT.ALG.210", instanceID: "a1", openModalityInModal: true },
  pointsAndAwards: { status: 0, points: 90, testScoreID: "s1" },
};
const lesson = {
  handle: "Slopes",
  type: { name: "lesson" },
  domain: { handle: "slope", branchInfo: { handle: "ALG" } },
  collections: [{ collectionHandle: "Algebra", conceptCollectionAbsoluteHandle: "lines/slopes" }],
};

const find = (selector: string) => document.querySelector<HTMLElement>(selector);
const address = location.href;
const nextPractice = vi.fn();
const holdAnswer = vi.fn();
const speakUp = vi.fn();

beforeEach(() => {
  configure({ ...settings(), APP_MODE: false });
  // Whatever name is not in the given object yields an empty function, so the layer may call other
  // methods of the view or page without the test having to list them.
  const others = { get: (known: object, name: string) => Reflect.get(known, name) ?? (() => {}) };
  ae.views.tv = new Proxy({ nextPractice }, others) as unknown as PlayerView;
  showOn(new Proxy({ holdAnswer, speakUp }, others) as unknown as AttemptPage);
  // The view has to be in place by now, because init binds a listener to it.
  adaptiveApp.init();
  // The mock returns an object because openLesson takes a falsy result for a blocked window and
  // would raise an alert.
  vi.spyOn(phone, "openBrowser").mockReturnValue({ on() {}, close() {} } as unknown as BrowserWindow);
});
afterEach(() => {
  history.replaceState(null, "", address);
  vi.restoreAllMocks();
  vi.useRealTimers();
});

// The first path shows which part is lowered: "Algebra" becomes "algebra", and "lines/slopes" is
// appended as it is. "edmodo" passes as a school's platform because only the first letters "edm"
// are compared.
test.each([
  ["on the web, its collection's page", false, "", /^\/c\/algebra\/lines\/slopes$/],
  [
    "in the app, the in-app browser",
    true,
    "",
    /embed.*handle=Slopes.*branch=alg.*referrer=assessment_questions_exhausted_app/,
  ],
  ["of a school's platform, this page", false, "?context=edmodo", null],
])("a lesson opens %s", async (_, isApp, query, opened) => {
  configure({ ...settings(), APP_MODE: isApp });
  if (query) history.replaceState(null, "", query);
  await adaptiveApp.showQuestionExhaustPage(record);
  find('[data-action="readModality"]')!.click();
  // The reply goes to whichever request was sent last, so the test waits until that is the one for
  // recommendations.
  await expect.poll(() => sent.at(-1)?.url).toContain("/vbd/get/recommendations");
  reply(sent.at(-1), 0, { modalities: [lesson] });
  // Null stands for the case that opens no window but puts a frame into the current page.
  if (opened) expect(vi.mocked(phone.openBrowser).mock.lastCall?.[0]).toMatch(opened);
  else {
    const frame = find("#embedModalityContainer") as HTMLIFrameElement;
    expect(frame.src).toMatch(/context=slope.*referrer=assessment_questions_exhausted$/);
  }
});

test("whoever has answered everything goes on to the next concept, once it is known", async () => {
  // Status 1 makes poolPageOf choose "levelCompleted"; with the record's own status 0 it would be
  // "questionExhaust", which has no button for the next practice.
  await adaptiveApp.showQuestionExhaustPage({
    ...record,
    pointsAndAwards: { ...record.pointsAndAwards, status: 1 },
  });
  const page = find("#levelCompleted")!;
  expect(page.querySelector(".testTitle")!.textContent).toBe("Practice of Lines");
  expect(page.querySelector(".points-earned-total")!.textContent).toBe("90");

  find('[data-action="nextPractice"]')!.click();
  // The button is disabled until the next practice is known, so the first click does nothing.
  expect(nextPractice).not.toHaveBeenCalled();
  reply(sent.at(-1), 0, { testScore: { nextPractice: { _id: "t2", title: "Parabolas Practice" } } });
  expect(find("[data-next-practice]")!.textContent).toBe("Parabolas");
  find('[data-action="nextPractice"]')!.click();
  expect(nextPractice).toHaveBeenCalledWith("t2");
});

test("the notice of the last questions comes once in an attempt, and holds the answer while it is read", () => {
  // The fake clock must be there before the notice starts its timer, or advancing by 2000 would
  // not end it.
  vi.useFakeTimers();
  expect(adaptiveApp.showLowOnQuestionModal()).toBeUndefined();
  expect(holdAnswer).toHaveBeenLastCalledWith(true);
  expect(speakUp).toHaveBeenLastCalledWith("lowOnQuestions", true);
  vi.advanceTimersByTime(2000);
  expect(holdAnswer).toHaveBeenLastCalledWith(false);
  expect(speakUp).toHaveBeenLastCalledWith("lowOnQuestions", false);
  expect(adaptiveApp.showLowOnQuestionModal()).toBe(false);

  // A new attempt makes the notice due again, so the call no longer returns false.
  adaptiveApp.resetProgress();
  expect(adaptiveApp.showLowOnQuestionModal()).toBeUndefined();
});
