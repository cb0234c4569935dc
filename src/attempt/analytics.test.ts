/*
 * Checks which analytics events go out for answers, starts and sign-ups, and what they carry. The
 * one spy on ads.logEvent catches them all, and the tests read its calls: the first argument is
 * the event's data, the second its name. The attempt's record is shared and is not reset between
 * tests, so each test sets the fields it depends on.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { until } from "../../tests/setup/until";
import { ads } from "../analytics/ads/controller";
import { ae, type PlayerView } from "../runtime/ae";
import { logAdsEvent, logStartTestEvent } from "./analytics";
import { logSignUpEvent } from "./later-events";
import { getTestData } from "./record";

const testData = getTestData();

const log = vi.spyOn(ads, "logEvent").mockImplementation(() => {});
let isSummerChallenge = false;

beforeEach(() => {
  log.mockClear();
  isSummerChallenge = false;
  // Only the methods that the logging code asks for are given; the cast hides that the rest are
  // absent.
  ae.views.tv = {
    getContext: () => "",
    getTestType: () => "practice",
    getMouseMoves: () => ({ cnt: 2, distance: 30 }),
    isSummerChallenge: () => isSummerChallenge,
  } as PlayerView;
});

const names = () => log.mock.calls.map(([, name]) => name);

test("an answer tells of the hints that were seen, and of those that were marked", async () => {
  const hint = { viewed: false, reviewed: false };
  testData.hints = [
    { ...hint, hint: "one", viewed: true },
    { ...hint, hint: "two", reviewed: true },
    { ...hint, hint: "three" },
  ];
  isSummerChallenge = true;
  logAdsEvent({ status: "correct" });
  // logAdsEvent sends after the next paint, so the call has to be waited for.
  await until(() => expect(log).toHaveBeenCalled());
  // "two" was only marked, yet it counts as viewed as well, which makes two hints; "three" was
  // neither and appears in no list.
  expect(log.mock.calls[0]![0]).toMatchObject({
    hint: 2,
    viewedHints: ["one", "two"],
    markedHints: ["two"],
    mousemovecnt: 2,
    program: `korvella${new Date().getFullYear()}`,
  });
});

test("a start without a referrer tells only of the resource", () => {
  Object.assign(testData, { referrer: "", testID: "t", artifactID: "a" });
  logStartTestEvent();
  expect(names()).toEqual(["VDQ_MODALITY"]);
  testData.referrer = "home";
  logStartTestEvent();
  // The spy is not cleared between the two starts, so the list begins with the event of the first.
  expect(names()).toEqual(["VDQ_MODALITY", "VDQ_ASSESSMENT_START", "VDQ_MODALITY"]);
});

test("a sign-up from nowhere is not told", () => {
  testData.referrer = "";
  logSignUpEvent({});
  expect(names()).toEqual([]);
  logSignUpEvent({ referrer_at: "pr_report" });
  expect(log.mock.calls[0]![0]).toMatchObject({ referrer_at: "pr_report", authType: "zembra" });
});

test("a sign-up is told by pages without a player, too", () => {
  // The next beforeEach puts a view back, so the removal does not reach other tests.
  delete ae.views.tv;
  logSignUpEvent({ referrer_at: "pr_exhausted" });
  expect(names()).toEqual(["VDQ_SIGNUPS"]);
});
