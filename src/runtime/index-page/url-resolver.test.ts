import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { html } from "../../platform/markup";
import { settings } from "../../platform/settings";
import { configure } from "../config";
import { type PageKinds, UrlResolver } from "./url-resolver";

const site = `${location.origin}/assessment/ui/`;
const moved = vi.fn();

class Resolver extends UrlResolver {
  override redirectToNewUrl(address: string): void {
    moved(address);
  }
}

const shown = vi.spyOn(history, "replaceState").mockImplementation(() => {});

beforeEach(() => {
  configure({ ...settings(), APP_MODE: false });
  shown.mockClear();
  moved.mockClear();
});

describe("the address in the browser", () => {
  test.each([
    ["?test/view/practice/B/H&isPageView=true&ep=/x", "?test/view/practice/B/H&isPageView=true&ep=%2Fx"],
    ["?hash=test/detail/practice/H&a=1", "?test/detail/practice/H&a=1"],
    ["?test/view/practice/H&a=1#_=_", "?test/view/practice/H&a=1"],
    ["?test/view/x&ep=/p?hash=test/detail/y", "?test/view/x&ep=%2Fp%3Fhash%3Dtest%2Fdetail%2Fy"],
    [
      "?test/view/x&ep=/p?type=quiz&referrer=r",
      "?test/view/x&referrer=r&ep=%2Fp%3Ftype%3Dquiz%26referrer%3Dr",
    ],
    ["?test/view/x&testId=y&handle=z&backUrl=w&k=", "?test/view/x"],
    ["?test/view/x&c=1&c=2&c=1", "?test/view/x&c=1,2"],
    ["#test/view/x?embed=true&a=1", "?test/view/x&embed=true&a=1"],
    ["?test/detail/x&testScoreID=5f?embed=true&a=1", "?test/detail/x&testScoreID=5f&embed=true&a=1"],
    ["?test/view/x&launch_key=QUJD==&a=a2V5%3D", "?test/view/x&launch_key=QUJD==&a=a2V5%3D"],
    [
      "?test/view/x&q=1%2B1%20%23%25%2526&ep=/a%26b%2B",
      "?test/view/x&q=1%2B1%20%23%25%2526&ep=%2Fa%2526b%252B",
    ],
    ["?test/view/quiz/E%3Dmc2%3F/R%26D%2B&a=1", "?test/view/quiz/E%3Dmc2%3F/R%26D%2B&a=1"],
    ["?test/view/x&ep=javascript:alert(1)", "?test/view/x"],
    ["?test/view/x&ep=none", "?test/view/x&ep=none"],
    ["?test%252Fview%252Fx%2526a%253D1", "?test/view/x&a=1"],
  ])("%s becomes %s, and stays so", (given, expected) => {
    for (const address of [given, expected]) {
      new Resolver(undefined, site + address);
      expect(shown).toHaveBeenLastCalledWith({ hashparam: `./${expected}` }, "", `./${expected}`);
    }
    expect(moved).not.toHaveBeenCalled();
  });

  test("the app leaves it alone", () => {
    configure(settings());
    new Resolver(undefined, `${location.origin}/ui/index.html?test/view/x&ep=/a&b=1`);
    expect(shown).not.toHaveBeenCalled();
  });
});

test.each([
  ["view", "?type=practice&handle=h&ep=/e", "?test/view/practice/h&ep=%2Fe"],
  ["view", "?type=practice&title=t&handle=h&a=1", "?test/view/practice/h&a=1"],
  ["detail", "?test/detail/quiz/Q/ben", "?test/detail/quiz/Q/ben"],
  ["detail", "?type=quiz&handle=Q&ownerID=ben", "?test/detail/quiz/Q/user:ben&ownerID=ben"],
  ["detail", "?test/view/5a1b", "?test/view/5a1b"],
])("the old %s page with %s leads to %s", (page, given, expected) => {
  // The oldest pages lay in a folder.
  for (const folder of ["", "views/"]) {
    configure({ ...settings(), APP_MODE: false });
    new Resolver(undefined, `${site}${folder}test.${page}.new.html${given}`);
    expect(moved).toHaveBeenLastCalledWith(`/assessment/ui/${expected}`);

    configure(settings());
    new Resolver(undefined, `${location.origin}/ui/${folder}test.${page}.new.html${given}`);
    expect(moved).toHaveBeenLastCalledWith(`/ui/index.html${expected}`);
  }
});

describe("the page kind", () => {
  beforeEach(() => {
    document.body.innerHTML = `<div id="appContainer"></div>`;
  });
  afterEach(() => {
    document.body.className = "";
  });

  const load = (kinds: Partial<PageKinds>) =>
    new Resolver(kinds as PageKinds, `${site}?test/detail/practice/H`);

  test("starts once its template stands in the marked page", async () => {
    const seen = await new Promise((start) => {
      load({
        testDetail: async () => ({
          template: html`<p>Details</p>`,
          start: () => start([document.body.textContent?.trim(), document.body.className]),
        }),
      });
    });
    expect(seen).toEqual(["Details", "app background-transparent"]);
  });

  test.each([
    ["doesn't arrive", () => Promise.reject(new Error("offline"))],
    ["can't start", async () => ({ template: html``, start: () => Promise.reject(new Error("offline")) })],
  ])("that %s leaves a message and a way to try again", async (_, testDetail) => {
    vi.spyOn(console, "error").mockImplementation(() => {});
    load({ testDetail });
    await expect.poll(() => document.querySelector(".reveal-modal.open button")?.textContent).toBe("Reload");
  });
});
