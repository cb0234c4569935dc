import { expect, test } from "vitest";
import { addTryAnother, isTryAnother } from "./address";
import { isPhone } from "./phone";

const page = "https://learn.example.org/mathWidget.html";

test.each([
  [page, `${page}?tryAnother=true`],
  [`${page}?qid=7`, `${page}?qid=7&tryAnother=true`],
  [`${page}?qid=7&tryAnother=true`, `${page}?qid=7&tryAnother=true`],
  [`${page}?a=1&ep=/home?b=2&c=3`, `${page}?a=1&tryAnother=true&ep=/home?b=2&c=3`],
  [`${page}?ep=/home?tryAnother=true`, `${page}?tryAnother=true&ep=/home?tryAnother=true`],
])("another problem at %s", (address, another) => {
  expect(addTryAnother(address)).toBe(another);
  expect(isTryAnother(another)).toBe(true);
});

test.each([
  [
    "a phone",
    "Mozilla/5.0 (Linux; Android 14; Pixel 7) AppleWebKit/537.36 Mobile Safari/537.36",
    5,
    true,
    true,
  ],
  ["a tablet that calls itself a computer", "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)", 5, true, true],
  ["a computer", "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)", 0, true, false],
  ["a computer without a mouse", "Mozilla/5.0 (X11; Linux x86_64)", 0, false, false],
  ["a computer that is touched, too", "Mozilla/5.0 (Windows NT 10.0; Win64; x64)", 10, true, false],
  ["a computer that can only be touched", "Mozilla/5.0 (Windows NT 10.0; Win64; x64)", 10, false, true],
  [
    "an old browser on a phone",
    "Mozilla/5.0 (compatible; MSIE 10.0; Windows Phone 8.0; IEMobile/10.0)",
    5,
    true,
    false,
  ],
])("%s has our keyboard: %#", (_, userAgent, maxTouchPoints, hasMouse, expected) => {
  expect(isPhone({ userAgent, vendor: "", maxTouchPoints } as Navigator, hasMouse)).toBe(expected);
});
