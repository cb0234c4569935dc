import { expect, test } from "vitest";
import { settings } from "../platform/settings";
import { configure } from "./config";
import { changeRelativeUrls, checkRelativeUrlsInQuestion, decodeHTML, encodeHTML } from "./markup-text";

test("text for markup, and back", () => {
  expect(encodeHTML(`<a & "b">`)).toBe(`&lt;a &amp; "b"&gt;`);
  expect(encodeHTML(5)).toBe(5);
  expect(decodeHTML("&amp;lt;")).toBe("<");
});

test("pictures of the content service load from its host in the app", () => {
  const markup = `<img src='/vbd/a.png'><img data-src="/vbd/b" src = "/vbd/c"><img src="https://x/vbd/d">`;
  configure({ ...settings(), APP_MODE: false });
  expect(changeRelativeUrls(markup)).toBe(markup);

  configure({ ...settings(), APP_MODE: true, API_SERVER_HOST: "api.example" });
  const absolute = `<img src='https://api.example/vbd/a.png'><img data-src="/vbd/b" src = "https://api.example/vbd/c"><img src="https://x/vbd/d">`;
  expect(changeRelativeUrls(changeRelativeUrls(markup))).toBe(absolute);
  expect(
    checkRelativeUrlsInQuestion({
      stem: { displayText: markup },
      responseObjects: [{ displayText: markup }, {}],
      correctAnswer: [markup],
      userAnswer: [],
    }),
  ).toEqual({
    stem: { displayText: absolute },
    responseObjects: [{ displayText: absolute }, {}],
    correctAnswer: [absolute],
    userAnswer: [],
  });
});
