import "../../../www/styles/main.css";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type BrowserEvent, phone } from "../../platform/phone";
import { closeModal } from "../../platform/windows/modal";
import * as resources from "./resources";

const request = { handle: "h", mtype: "vimbo", context: "c", branch: "alg", referrer: "r" };
const collection = { collectionCreatorID: "7", conceptCollectionHandle: "cc", collectionHandle: "co" };
const find = <E extends HTMLElement>(selector: string) => document.querySelector<E>(selector)!;

/** What the in-app browser was asked for; its loads can be played. */
const browser = {
  close: vi.fn(),
  listeners: [] as [string, (event: BrowserEvent) => void][],
  // Reaches only listeners registered for this type, so code that listens to just one of the two
  // events would fail.
  load(type: BrowserEvent["type"], url: string) {
    for (const [awaited, listener] of browser.listeners) if (awaited === type) listener({ type, url });
  },
};

beforeEach(() => {
  browser.listeners = [];
  browser.close.mockClear();
  // The array is looked up at each call, so listeners land in the one made for the current test.
  vi.spyOn(phone, "openBrowser").mockReturnValue({
    on: (type, listener) => browser.listeners.push([type, listener]),
    close: browser.close,
  });
});
// The last test fakes the clock, which must not stay faked for others.
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const opened = () => vi.mocked(phone.openBrowser).mock.lastCall?.[0];

// The new window gets `app_context` and all three collection parameters. The in-app browser gets
// only the creator, and the "$" proves that nothing follows it.
test("each opener names the resource, and as much of the collection as it shows", () => {
  resources.redirectModalityEmbedNewWindow({ ...request, ...collection });
  expect(opened()).toBe(
    `${webroot_url}embed/#module=modality&handle=h&mtype=vimbo&context=c&branch=alg&filters=all%2Ctext%2Cmultimedia%2Cactivities%2Cstudy_resource%2Cteaching_resource%2Creference%2Cassessment%2Cweb_links%2Cmind_map%2Creal_world%2Cattachment%2Cother&view_mode=embed&nochrome=true&app_context=practice&referrer=r&collectionCreatorID=7&conceptCollectionHandle=cc&collectionHandle=co`,
  );
  resources.redirectModalityEmbed({ ...request, ...collection });
  expect(opened()).toMatch(
    /assessment%2Cweb_links%2Cmind_map%2Creal_world%2Cattachment%2Cother&view_mode=embed&nochrome=true&referrer=r&collectionCreatorID=7$/,
  );
});

// The parameter is joined with "&" where the address already has a "?", and with "?" otherwise.
// Each call gets a new request, because the function writes the longer address back into it.
test("the resource's own page gets the collection's creator", () => {
  resources.redirectModalityNewWindow({ ...request, url: "/r?referrer=x", collectionCreatorID: 7 });
  expect(opened()).toBe("/r?referrer=x&collectionCreatorID=7");
  resources.redirectModalityNewWindow({ ...request, url: "/r", collectionCreatorID: 7 });
  expect(opened()).toBe("/r?collectionCreatorID=7");
});

test("a blocked window is told", () => {
  vi.mocked(phone.openBrowser).mockReturnValue(null);
  const alert = vi.spyOn(window, "alert").mockReturnValue();
  resources.redirectModalityEmbedNewWindow(request);
  expect(alert).toHaveBeenCalledWith("Turn off your pop-up blocker!");
});

// The resource's first page has "module=modality" in its address as well, so that alone must not
// close the browser. It counts as coming back only after a "loadstop" of an interactive; a
// "loadstart" isn't enough.
test.each<[string, [BrowserEvent["type"], string][], boolean]>([
  ["at its first page", [["loadstart", "/embed/#module=modality"]], false],
  ["back at the concept", [["loadstart", "/embed/#module=concept"]], true],
  [
    "back from an interactive",
    [
      ["loadstop", "/interactives/1"],
      ["loadstart", "/#module=modality"],
    ],
    true,
  ],
  [
    "when an interactive never loaded",
    [
      ["loadstart", "/interactives/1"],
      ["loadstop", "/#module=modality"],
    ],
    false,
  ],
])("the in-app browser %s", (_, loads, closes) => {
  resources.redirectModalityEmbed(request);
  for (const [type, url] of loads) browser.load(type, url);
  // Asks whether it was closed at all, not how often, since each matching load calls `close`
  // again.
  expect(browser.close.mock.calls.length > 0).toBe(closes);
});

test("each resource shown in the page runs its own handler, once, a second after it closed", () => {
  vi.useFakeTimers();
  const [first, second] = [vi.fn(), vi.fn()];
  resources.showModalityEmbed({ ...request, backHandler: first });
  const frame = find<HTMLIFrameElement>("#embedModalityContainer");
  expect(frame.src).toContain("embed/#module=modality&handle=h");
  find("#embedModalityModal .close-reveal-modal").click();
  expect(frame.isConnected).toBe(false);
  // The frame goes at once, but the handler waits the full second: not yet at 999 ms, then at
  // 1000.
  vi.advanceTimersByTime(999);
  expect(first).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);

  resources.showModalityEmbed({ ...request, backHandler: second });
  // Closed from code this time, not by the button. The counts of one each show that the first
  // handler didn't run again with the second resource.
  closeModal(find("#embedModalityModal"));
  vi.runAllTimers();
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 1]);
});
