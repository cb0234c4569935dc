import { beforeEach, expect, test, vi } from "vitest";
import { answerNext } from "../../../tests/setup/service";
import { requestsInFlight } from "../../platform/http";
import { phone } from "../../platform/phone";
import { pretended } from "../../platform/phone/pretend-phone";
import { appLocalStorage } from "../app-state";
import { checkForPullMessage } from "./daily-message";
import { showModalPopup } from "./pop-ups";

vi.mock("./pop-ups", { spy: true });
const state = appLocalStorage;
const path = "/assessment/api/sc/get/message/daily";
const today = "2017-07-03";
const message = { type: "SC", title: "Day 15", message: "Go", actionLabel: "Open", dismissLabel: "Later" };

beforeEach(() => {
  vi.clearAllMocks();
  vi.useFakeTimers({ now: new Date(2017, 6, 3, 23, 30), toFake: ["Date"] });
  document.body.innerHTML = "";
  assessment_configs.isSummerChallengeOn = true;
  state.setItem("lastPushCheck", "2017-07-02");
});

/** Lets the page ask once, and waits until it has dealt with the answer. */
async function ask(response: object): Promise<void> {
  await answerNext(path, { response });
  checkForPullMessage();
  await expect.poll(requestsInFlight).toBe(0);
}

test("the day's message shows once, and takes the number off the icon", async () => {
  pretended.set({ device: { platform: "iOS", model: "iPhone", version: "17", uuid: "1" }, badge: 3 });
  globalThis.pushNotification = phone.push!.start({ senderId: "", icon: "", iconColor: "" });
  await ask({ message });
  expect(vi.mocked(showModalPopup).mock.calls).toEqual([["Day 15", "Go", undefined, "Open", "Later", "SC"]]);
  expect(state.getItem("lastPushCheck")).toBe(today);
  expect(pretended.state.badge).toBe(0);

  const send = vi.spyOn(XMLHttpRequest.prototype, "send");
  checkForPullMessage();
  state.setItem("lastPushCheck", "");
  assessment_configs.isSummerChallengeOn = false;
  checkForPullMessage();
  expect(send).not.toHaveBeenCalled();
  send.mockRestore();
});

test("a day without a whole message is done too", async () => {
  await ask({ message: { ...message, dismissLabel: "" } });
  expect(showModalPopup).not.toHaveBeenCalled();
  expect(state.getItem("lastPushCheck")).toBe(today);
});

test("the message waits while the dashboard is being explained", async () => {
  document.body.innerHTML = `<div class="walkthrough-bg activate"></div>`;
  await ask({ message });
  expect(showModalPopup).not.toHaveBeenCalled();
  expect(state.getItem("lastPushCheck")).toBe("2017-07-02");
});
