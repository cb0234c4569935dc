import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { settings } from "../platform/settings";
import type { AssessmentFrameListener } from "./frame/frames";
import { ui } from "./ui";

describe("the size asked of the host", () => {
  const resize = vi.fn();
  const page = document.createElement("div");
  ui.init();

  beforeEach(() => {
    resize.mockClear();
    window.assessmentFrameListener = { resize };
    document.body.style.cssText = "width: 800px; margin: 0; padding: 0";
    document.body.append(page);
  });
  afterEach(() => {
    window.assessmentFrameListener = undefined;
    page.replaceChildren();
    page.remove();
  });

  test.each<[number, Parameters<typeof ui.resize>[0], number]>([
    [100, undefined, 300],
    [500, { height: 1000 }, 1000],
    [500, { height: 200 }, 550],
    [1500, { reduceSpace: true, _height: 120 }, 300],
    [1500, { reduceSpace: true, _height: 700 }, 700],
    [1500, { reduceSpace: true }, 1550],
  ])("a page %d px high, asked with %o: %d px", (height, asked, expected) => {
    page.style.height = `${height}px`;
    ui.resize(asked);
    const reduceSpace = asked?.reduceSpace ?? false;
    expect(resize.mock.calls).toEqual([[{ width: 800, height: expected, noPadding: false, reduceSpace }]]);
  });

  test("an open dialog counts with its place in the page", () => {
    page.style.height = "400px";
    page.innerHTML = `<div class="reveal-modal open" style="position: absolute; top: 100px; height: 600px"></div>`;
    ui.resize({ modal: true });
    expect(resize.mock.calls[0]?.[0].height).toBe(750);
  });

  test("the watch ends once the page has settled", () => {
    vi.useFakeTimers();
    ui.bindForLoad();
    vi.advanceTimersByTime(10_000);
    expect(resize).toHaveBeenCalledTimes(2);
    expect(vi.getTimerCount()).toBe(0);
    vi.useRealTimers();
  });
});

test("a page of another origin around this one raises nothing", () => {
  const foreign = {
    get assessmentFrameListener(): AssessmentFrameListener {
      throw new DOMException("Blocked");
    },
  };
  vi.spyOn(window, "parent", "get").mockReturnValue(foreign as unknown as Window & typeof globalThis);
  ui.resize();
  ui.scrollWindow();
  ui.loadPage({ page: "testDetails" });
  vi.restoreAllMocks();
});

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
    setParentURL.mockClear();
  });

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
    ui.loadPage({ page: "createQuestionForQuiz", conceptId: "C", testHandle: "T", referrer: "r", ep });
    expect(setParentURL.mock.calls).toEqual([[`${builder}?create/C&testHandle=T&referrer=r${passedOn}`]]);
  });

  test("a question to edit needs its quiz", () => {
    frameIn("/host");
    ui.loadPage({ page: "editQuestion", questionId: "Q", conceptId: "C" });
    ui.loadPage({ page: "editQuestion", questionId: "Q", conceptId: "C", testHandle: "T" });
    expect(setParentURL.mock.calls).toEqual([[`${builder}?edit/Q&testHandle=T&conceptId=C`]]);
  });
});

test("a query text holds each value as it is", () => {
  expect(ui.setQueryString({ a: 1, b: [2, 3], c: undefined })).toBe("a=1&b=2&b=3&c=");
  expect(ui.setQueryString({})).toBe("");
});

describe("math of a text", () => {
  const read = (content: string) => {
    const page = document.createElement("div");
    ui.init();
    page.innerHTML = ui.processMath(content);
    return page.querySelector("span")!;
  };

  test.each([
    ["x^2", "@$\\begin{align*}x^2\\end{align*}@$"],
    ["a<b", "@$\\begin{align*}a<b\\end{align*}@$"],
    ["\\begin{align}x\\end{align}", "@$\\begin{align}x\\end{align}@$"],
    ["5%", "@$\\begin{align*}5%\\end{align*}@$"],
  ])("a span with %s", (tex, expected) => {
    const encoded = tex === "5%" ? tex : encodeURIComponent(tex);
    const span = read(
      `<span class="x-zembra-mathEditor" data-tex="${encoded}" data-tex-drawn="x">old</span>`,
    );
    expect(span.textContent).toBe(expected);
    expect(span.getAttributeNames()).toEqual(["class", "data-tex", "contenteditable"]);
  });

  test("an older picture becomes a span", () => {
    const span = read(`<img class="x-zembra-math" src="https://x.example/math/inline/x%5E2%2Fy">`);
    expect({ ...span.dataset }).toEqual({
      mathmethod: "inline",
      contenteditable: "false",
      edithtml: "",
      tex: "x%5E2%2Fy",
      mathClass: "x-zembra-math",
    });
    expect(span.textContent).toBe("@$\\begin{align*}x^2/y\\end{align*}@$");
  });

  test("the rest stays, but for math without TeX", () => {
    const picture = `<img class="x-zembra-math" src="https://x.example/a.png">`;
    expect(ui.processMath(` <b>x</b><span class="x-zembra-mathEditor">?</span>${picture} `)).toBe(
      `<b>x</b>${picture}`,
    );
  });
});
