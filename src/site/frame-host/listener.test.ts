import { afterEach, expect, test, vi } from "vitest";
import { until } from "../../../tests/setup/until";
import { readCookie } from "../../platform/storage";
import { assessmentFrameListener } from "./listener";

const { init } = assessmentFrameListener;
const signIn = { showLoginDialogue: vi.fn() };

afterEach(() => {
  window.assessmentFrameListener = undefined;
  document.body.replaceChildren();
});

test("a frame gets the height that its page asks for, and room around it", () => {
  const frame = document.createElement("iframe");
  frame.id = "assessmentFrame";
  document.body.append(frame);
  const { resize } = init();
  const heights = [{ height: 600 }, { height: 600, noPadding: true }, {}, { height: 0, noPadding: true }].map(
    (asked) => {
      resize!(asked);
      return frame.style.height;
    },
  );
  expect(heights).toEqual(["700px", "650px", "450px", "400px"]);
});

test("a host offers what it names, and its subscribers outlive a new start", () => {
  expect(Object.keys(init({ apis: [] }))).toEqual(["on", "off", "trigger", "resize"]);
  const heard = vi.fn();
  window.assessmentFrameListener = undefined;
  init().on("summerPageChange", heard);
  const listener = init({ apis: ["getParentURL", "loadCoverSheet"] });
  expect(Object.keys(listener)).toEqual(["on", "off", "trigger", "getParentURL"]);
  listener.trigger!({ type: "summerPageChange", pagePath: "/summer/start/" });
  listener.trigger!("summerPageChange");
  expect(heard.mock.calls).toEqual([
    [{ type: "summerPageChange", pagePath: "/summer/start/" }],
    [{ type: "summerPageChange" }],
  ]);
});

test("the site's sign-in opens over a cover sheet that stays, and leads back to the framed page", async () => {
  vi.stubGlobal("require", (_: string[], loaded: (popup: typeof signIn) => void) => loaded(signIn));
  document.body.innerHTML = `<div class="concept-coversheet open"></div>`;
  const { showSigninDialog } = init({ apis: ["showSigninDialog"] });
  showSigninDialog!();
  expect(readCookie("assessmentFrameUrlConfig")).toBe("");
  showSigninDialog!({ hashUrl: "/assessment/ui/?test/view/1" });
  expect(decodeURIComponent(readCookie("assessmentFrameUrlConfig"))).toBe("/assessment/ui/?test/view/1");
  expect(document.querySelector(".coversheet-open")).not.toBeNull();
  await until(() => expect(signIn.showLoginDialogue).toHaveBeenCalledTimes(2));
  vi.unstubAllGlobals();
});
