/*
 * Checks which question id an address yields, whatever sign introduces it, and which addresses
 * yield none.
 */
import { expect, test } from "vitest";
import { questionIn } from "./hand-over";

// Escapes may be nested: "%2531" becomes "%31" and then "1".
test.each([
  ["?123", "123"],
  ["?123?ep=/assessment/ui/views/test.home.html", "123"],
  ["#123#multipleAttempts:false", "123"],
  ["?123&x=1", "123&x=1"],
  ["?%2531%2532%33", "123"],
  ["?123&ep=https://learn.example/home?a=1", "123"],
  ["?lines/123", null],
  ["?qIID=123", null],
  ["?", null],
  ["", null],
])("%s asks to preview %s", (query, question) => {
  expect(questionIn(`https://site.example/assessment/ui/views/question.preview.new.html${query}`)).toBe(
    question,
  );
});
