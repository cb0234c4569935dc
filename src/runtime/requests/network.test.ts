import { beforeEach, expect, test, vi } from "vitest";
import { pretended } from "../../platform/phone/pretend-phone";
import { settings } from "../../platform/settings";
import type { DavidiveDarHelper } from "../ae";
import { configure } from "../config";
import { bindNetworkEvent, checkHostAvailablity } from "./network";
import { onUnsentAnswers } from "./unsent-answers";

const stored: Record<string, string> = { url: "zembraapp://coversheet?eid=MAT.ALG.130" };
const helper = {
  checkForNetwork: vi.fn(),
  checkForOtherPractices: vi.fn(() => false),
  redirectURL: vi.fn(),
  appLocalStorage: {
    getItem: (key: string) => stored[key] || false,
    setItem: (key: string, value: string) => {
      stored[key] = value;
      return true;
    },
  },
};

beforeEach(() => {
  globalThis.davidiveDarHelper = helper as unknown as DavidiveDarHelper;
  document.body.innerHTML = `<div id="networkErrorModal"></div>
    <div id="networkErrorModalOverlay"></div><div id="networkErrorModalOverlay"></div>`;
});

const shown = () => document.querySelectorAll("body > div:not(.hide)").length;

test("the network comes back while a page holds answers that were not sent", () => {
  bindNetworkEvent();
  onUnsentAnswers(() => true);
  expect(document.body.classList).toContain("android");

  pretended.fire("offline");
  expect(helper.checkForNetwork.mock.calls).toEqual([[undefined], [true]]);

  // Without this, the page would reload and end the test.
  helper.checkForOtherPractices.mockReturnValueOnce(true);
  pretended.fire("online");
  expect(shown()).toBe(3);
  pretended.fire("online");
  expect(shown()).toBe(0);
});

test("a link that waited opens once when the app comes back", () => {
  pretended.fire("resume");
  pretended.fire("resume");
  expect(helper.redirectURL).toHaveBeenCalledExactlyOnceWith("zembraapp://coversheet?eid=MAT.ALG.130");
});

test("without unsent answers the page loads again when the network is back", async () => {
  const frame = document.createElement("iframe");
  frame.src = "/service-control/received?path=/none";
  const loaded = () => new Promise((resolve) => frame.addEventListener("load", resolve, { once: true }));
  const first = loaded();
  document.body.append(frame);
  await first;

  const page = frame.contentWindow as Window & typeof globalThis;
  page.deployment = deployment;
  const again = loaded();
  const script = page.document.createElement("script");
  script.type = "module";
  script.textContent = `
    import { publishRuntime } from "/src/runtime/publish.ts";
    import { startRuntime } from "/src/runtime/start.ts";
    import { bindNetworkEvent } from "/src/runtime/requests/network.ts";
    import { pretended } from "/src/platform/phone/pretend-phone.ts";
    globalThis.davidiveDarHelper = {
      checkForNetwork() {}, checkForOtherPractices: () => false,
    };
    startRuntime();
    publishRuntime();
    bindNetworkEvent();
    pretended.fire("online");`;
  page.document.head.append(script);
  await again;
  expect(page.deployment).toBeUndefined();
});

test("without a connection no host is reachable, though the app's own pages are", () => {
  pretended.set({ connection: "none" });
  expect(checkHostAvailablity()).toBe(false);
  pretended.set({ connection: null });
});

test("the service's host is asked, not the phone that holds the app's pages", () => {
  const open = vi.spyOn(XMLHttpRequest.prototype, "open");
  configure({ ...settings(), API_SERVER_HOST: "https://learn.example" });
  checkHostAvailablity();
  expect(open.mock.calls[0]![1]).toMatch(/^https:\/\/learn\.example\/\?rand=\d+$/);
  configure(settings());
  vi.restoreAllMocks();
});

test.each([
  [200, true],
  [304, true],
  [404, false],
  [0, false],
])("the host answers with %i", (status, reachable) => {
  vi.spyOn(XMLHttpRequest.prototype, "status", "get").mockReturnValue(status);
  expect(checkHostAvailablity()).toBe(reachable);
  vi.restoreAllMocks();
});
