import { afterEach, expect, test, vi } from "vitest";
import { getFormattedTime, removeHtmlFromContent, replaceTemplate, timeSince } from "./formatting";

afterEach(() => void vi.useRealTimers());

test("a placeholder takes any text as it stands", () => {
  expect(replaceTemplate("@@title@@", "$& costs $1 or $x$", "@@title@@, @@title@@")).toBe(
    "$& costs $1 or $x$, $& costs $1 or $x$",
  );
});

test.each([
  [
    "drag-and-drop",
    ` <p>Put @@ANS_SEQ@@ into&nbsp;<img src="a.png"/></p> `,
    "<span>Put [DRAGGABLE ITEM] into [Image Content]</span>",
  ],
  ["mcq", `@@ANS_SEQ@@<img alt="x>1" class="x-zembra-kztmath" />`, "[HIGHLIGHTED_ITEM][Math Expression]"],
  ["mcq", "<img src=a>b\n<img src=c>", "[Image Content]b\n[Image Content]"],
  [
    "mcq",
    `<p><img src="a.png"> How long is it?<br/></p>`,
    "<span>[Image Content] How long is it?<br/></span>",
  ],
  [
    "mcq",
    "a<iframe src=x></iframe> b <iframe></iframe>c\n<iframe",
    "a[Embedded Object] b [Embedded Object]c\n<iframe",
  ],
])("the short form of a %s question", (questionType, str, short) => {
  expect(removeHtmlFromContent({ str, questionType, previewFlag: true })).toBe(short);
});

test.each([
  [90, "90 secs ago"],
  [120, "2 mins ago"],
  [25 * 3600, "25 hours ago"],
  [48 * 3600, "2 days ago"],
  [400 * 86400, "13 months ago"],
  [800 * 86400, "2 years ago"],
])("%i seconds ago", (seconds, told) => {
  vi.useFakeTimers({ now: new Date("2017-06-19T12:00:00Z") });
  expect(timeSince(new Date(Date.now() - seconds * 1000))).toBe(told);
});

test.each([
  [undefined, 0],
  [0, 0],
  [1, "1 sec"],
  [59.9, "59 secs"],
  [62, "1 min"],
  [63, "1.1 mins"],
  ["90", "1.5 mins"],
  [3600, "60 mins"],
])("a duration of %s", (duration, told) => {
  expect(getFormattedTime(duration)).toBe(told);
});
