/*
 * Checks which address `loadPage` gives to the framing page. A fake `window.parent` supplies the
 * listener, whose `setParentURL` records its calls, and the path that decides whether the host
 * counts as an administration page.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import { settings } from "../../platform/settings";
import { loadPage } from "./hand-off";

describe("navigation handed to the host", () => {
  const setParentURL = vi.fn();
  const builder = "/assessment/ui/views/question.builder.html";
  const frameIn = (pathname: string) =>
    vi.spyOn(window, "parent", "get").mockReturnValue({
      assessmentFrameListener: { setParentURL },
      location: { pathname },
    } as unknown as Window & typeof globalThis);
  afterEach(() => {
    vi.restoreAllMocks();
    // The mock is shared, and the tests compare its whole list of calls, so none may be left over.
    setParentURL.mockClear();
  });

  // A refused return address leaves no `ep` at all. Under a "vbdadmin" path the host's own path
  // replaces the given "/x".
  test.each([
    ["a page of ours", "/host", "/x", `&ep=${location.origin}/x`],
    ["another site's", "/host", "https://elsewhere.example/x", ""],
    ["script", "/host", "javascript:alert(1)", ""],
    [
      "the maker's",
      "/host",
      `https://www.${settings().SITE_DOMAIN}/x`,
      `&ep=https://www.${settings().SITE_DOMAIN}/x`,
    ],
    ["an administration page", "/vbdadmin/quiz", "/x", `&ep=${location.origin}/vbdadmin/quiz`],
  ])("return address: %s", (_, host, ep, passedOn) => {
    frameIn(host);
    loadPage({ page: "createQuestionForQuiz", conceptId: "C", testHandle: "T", referrer: "r", ep });
    expect(setParentURL.mock.calls).toEqual([[`${builder}?create/C&testHandle=T&referrer=r${passedOn}`]]);
  });

  test("a question to edit needs its quiz", () => {
    frameIn("/host");
    // Without a test handle there is no address, so only the second call reaches the listener.
    loadPage({ page: "editQuestion", questionId: "Q", conceptId: "C" });
    loadPage({ page: "editQuestion", questionId: "Q", conceptId: "C", testHandle: "T" });
    expect(setParentURL.mock.calls).toEqual([[`${builder}?edit/Q&testHandle=T&conceptId=C`]]);
  });
});
