import { expect, test } from "vitest";
import { ui } from "./ui";

test("a query text holds each value as it is", () => {
  expect(ui.setQueryString({ a: 1, b: [2, 3], c: undefined })).toBe("a=1&b=2&b=3&c=");
  expect(ui.setQueryString({})).toBe("");
});
