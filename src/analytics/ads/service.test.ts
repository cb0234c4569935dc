/*
 * Checks which events the service hands to the analytics library, under which member and with
 * which fields. The library and the member request are both faked, and each test answers the
 * request by hand when it needs to. The address, the configuration and the page are prepared
 * first, then `loadAds` starts a fresh service.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { member } from "../../assessment/member";
import { settings } from "../../platform/settings";
import { configure } from "../../runtime/config";
import type { Orvexjs } from "../orvexjs";

type MemberCall = Parameters<typeof member.getMyInfo>[0];

const logEvent = vi.fn();
/**
 * Filled when `init` asks for the member, so it can be used only after `loadAds`.
 */
let memberCall: MemberCall;

/** The service as a new page loads it. */
async function loadAds(): Promise<typeof import("./service").ads> {
  // The random query makes a new module address, so the import isn't answered from the cache.
  // Member, queue and flags live in module variables and would otherwise pass from one test to the
  // next.
  const { ads } = await import(/* @vite-ignore */ `./service.ts?${crypto.randomUUID()}`);
  ads.init();
  return ads;
}

beforeEach(() => {
  // Outside the app no app fields are added, which the exact comparisons of payloads rely on.
  configure({ ...settings(), APP_MODE: false });
  logEvent.mockClear();
  // `sharedLibrary` takes an instance that is already there, so the real library never starts.
  globalThis.orvexjs = { logEvent } as unknown as Orvexjs;
  // The request is kept but not answered: until a test calls back, the member stays unknown.
  vi.spyOn(member, "getMyInfo").mockImplementation((call) => {
    memberCall = call;
  });
  document.body.innerHTML = "";
  // Clears the query, from which the service reads the collection and the widget.
  history.replaceState(null, "", "?");
});

test("an event without a member waits until it is known who is signed in", async () => {
  const ads = await loadAds();
  const callback = { success: vi.fn() };
  ads.logADSEventWithPayload("VDQ_SIGNUPS", { memberID: "", authType: "zembra" }, callback);
  ads.logADSEventWithPayload("VDQ_SIGNINS", { memberID: "5" });
  // The event that names its member doesn't wait behind the one that is held.
  expect(logEvent.mock.calls.map(([name]) => name)).toEqual(["VDQ_SIGNINS"]);

  memberCall.success?.({ member: { uID: "77" } });
  // The first answer emptied the queue, so a second one sends nothing again and changes only the
  // known id.
  memberCall.success?.({ member: { uID: "78" } });
  expect(logEvent).toHaveBeenCalledTimes(2);
  expect(logEvent).toHaveBeenLastCalledWith("VDQ_SIGNUPS", { memberID: "77", authType: "zembra" }, callback);
  expect(ads_userid).toBe("78");
});

test("a guest's events aren't kept back", async () => {
  const guests = await loadAds();
  // A failed request settles the member as guest "2", and later events go straight out.
  memberCall.error?.({});
  guests.logADSEventWithPayload("VDQ_SIGNUPS", {});
  expect(logEvent.mock.calls.map(([, payload]) => payload)).toEqual([{ memberID: "2" }]);
});

test("without a client id an event is dropped, and whoever waits for it goes on", async () => {
  configure({ ...settings(), ANALYTICS_CLIENT_ID: "" });
  const ads = await loadAds();
  const callback = { success: vi.fn(), error: vi.fn() };
  ads.logADSEventWithPayload("VDQ_SIGNINS", { memberID: "5" }, callback);
  expect(logEvent).not.toHaveBeenCalled();
  expect(callback.error).toHaveBeenCalledOnce();
});

test("the record's fields win, and the page's address names collection and widget", async () => {
  // Must precede `loadAds`, since `init` reads the widget flag just once.
  history.replaceState(null, "", "?collectionHandle=algebra&collectionCreatorID=9&fromPracticeWidget=true");
  const ads = await loadAds();
  // The undefined `hint` must not displace the default 0.
  const record = { questionType: "quiz", status: "correct", practiceType: "adaptive", hint: undefined };
  ads.logADSEvent({ data: record });
  ads.logADSEvent({ data: { ...record, action: "pause" } });
  ads.logADSEvent({ data: { createTest: "1", test_id: "5a", eids: ["MAT.ALG.1"] } });

  const [answer, action, creation] = logEvent.mock.calls;
  expect(answer![0]).toBe("VDQ_ASSESSMENT");
  // Nobody has answered the member request, yet the event is out: `logADSEvent` doesn't wait and
  // uses the guest's id.
  expect(answer![1]).toMatchObject({
    question_type: "quiz",
    response: "correct",
    status: "correct",
    practice_type: "practice_widget",
    hint: 0,
    memberID: "2",
    collectionHandle: "algebra",
    collectionCreatorID: "9",
  });
  expect(action![0]).toBe("VDQ_ASSESSMENT_ACTION");
  expect(action![1]).toMatchObject({ action: "pause" });
  expect(action![1]).not.toHaveProperty("collectionHandle");
  // The slice leaves out the third argument, the callback, which is undefined here.
  expect(creation!.slice(0, 2)).toEqual([
    "VDQ_ASSESSMENT_CREATE",
    {
      memberID: "2",
      testID: "5a",
      encodedIDs: ["MAT.ALG.1"],
      questions_count: 0,
      referrer: "",
      createTest: "1",
      test_id: "5a",
      eids: ["MAT.ALG.1"],
    },
  ]);
});

test("in the app every event names the app", async () => {
  configure(settings());
  const ads = await loadAds();
  // The app's fields are spread last and replace the payload's own `appContext`.
  ads.logADSEventWithPayload("VDQ_SIGNINS", { memberID: "5", appContext: "own" });
  expect(logEvent.mock.calls[0]![1]).toEqual({
    memberID: "5",
    appContext: "davidiveDar_Android",
    appVersion: assessment_configs.VERSION,
  });
});

test.each([
  ["runs until tomorrow", 1, { invited: true, border: "4px" }],
  ["ended yesterday", -1, { invited: false, border: "0px" }],
])("a guest's sign-in page when the summer challenge %s", async (_, days, shown) => {
  document.body.innerHTML = `
    <div class="app-landing-page" style="border-bottom: 4px solid"><p class="smr-ch-cont hide"></p></div>`;
  await loadAds();
  // The end date lies one day of 86,400,000 milliseconds ahead or behind. Ahead, the invitation
  // loses its `hide` class and the border stays at 4px; behind, the border shrinks to 0px.
  memberCall.error?.({
    summerChallenge: { scEndDate: new Date(Date.now() + days * 86_400_000).toISOString() },
  });
  const landing = document.querySelector<HTMLElement>(".app-landing-page")!;
  const invited = !landing.querySelector(".smr-ch-cont")!.classList.contains("hide");
  expect({ invited, border: landing.style.borderBottomWidth }).toEqual(shown);
});
