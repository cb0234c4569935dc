import { beforeEach, expect, test, vi } from "vitest";
import { answerNext } from "../../../tests/setup/service";
import { appLocalStorage } from "../app-state";
import { checkForNetwork } from "../notices/network";
import { showModalPopup, showUpdateAvailable } from "../notices/pop-ups";
import { checkAppVersion } from "./versions";

vi.mock("../notices/network", { spy: true });
vi.mock("../notices/pop-ups", { spy: true });
const goOn = vi.fn();

const state = appLocalStorage;
const now = Date.UTC(2030, 0, 1);
const interval = 21_240_000;

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(Date, "now").mockReturnValue(now);
  state.setItem("lastVersionCheck", "");
  state.setItem("lastPopupCheck", "");
});

/** Resolves with the mocks that were called, once one was. */
async function check(answer: object): Promise<Record<string, unknown[][]>> {
  await answerNext("/assessment/api/app/versions", answer);
  checkAppVersion(goOn);
  const outcomes = { showModalPopup, showUpdateAvailable, checkForNetwork, goOn };
  const calls = () =>
    Object.fromEntries(
      Object.entries(outcomes)
        .map(([name, outcome]) => [name, vi.mocked(outcome).mock.calls] as const)
        .filter(([, calls]) => calls.length > 0),
    );
  await expect.poll(calls).not.toEqual({});
  return calls();
}

const support = (current: number, min: number) => ({ app_version_support: { android: { current, min } } });

test.each([
  ["the newest", support(251918, 251919), { goOn: [[]] }],
  ["old but supported", support(251919, 251918), { showUpdateAvailable: [[false]] }],
  ["of a platform without entry", { app_version_support: { ios: { current: 251919 } } }, { goOn: [[]] }],
  ["not spoken of", {}, { goOn: [[]] }],
])("the installed build is %s", async (_, response, outcome) => {
  expect(await check({ response })).toEqual(outcome);
  expect(state.getItem("lastVersionCheck")).toBe(now);
});

test("a build that is no longer supported is told so at each start", async () => {
  for (const _ of "12") {
    vi.mocked(showUpdateAvailable).mockClear();
    expect(await check({ response: support(251919, 251919) })).toEqual({ showUpdateAvailable: [[true]] });
  }
});

test("a check that was made while the phone's clock was a year ahead doesn't count", async () => {
  state.setItem("lastVersionCheck", now + 365 * 86_400_000);
  expect(await check({ response: support(251919, 251919) })).toHaveProperty("showUpdateAvailable");
});

test("the versions are asked for about four times a day", async () => {
  state.setItem("lastVersionCheck", now - interval);
  checkAppVersion(goOn);
  expect(goOn).toHaveBeenCalledTimes(1);
  goOn.mockClear();
  state.setItem("lastVersionCheck", now - interval - 1);
  expect(await check({ response: support(251919, 251919) })).toHaveProperty("showUpdateAvailable");
});

test("a message of the service shows once for each change, ahead of the versions", async () => {
  const message = { title: "Hi", body: "There", action: "a", action_label: "Go", dismiss_label: "No" };
  const response = {
    ...support(251919, 251919),
    popup_message: { ...message, update_time: "2029-12-31T00:00:00Z" },
  };
  expect(await check({ response })).toEqual({
    showModalPopup: [["Hi", "There", "a", "Go", "No", "supportmsg"]],
  });
  expect(state.getItem("lastVersionCheck")).toBe(false);

  vi.mocked(showModalPopup).mockClear();
  expect(await check({ response })).toEqual({ showUpdateAvailable: [[true]] });
});

test.each([
  ["refuses", { status: 500 }],
  ["fails", { httpStatus: 500 }],
  ["drops the connection", { drop: true }],
  ["answers with something else", { body: "null" }],
])("the service %s: the person can try again", async (_, answer) => {
  expect(await check(answer)).toEqual({ checkForNetwork: [[true]] });
  expect(state.getItem("lastVersionCheck")).toBe(false);
});
