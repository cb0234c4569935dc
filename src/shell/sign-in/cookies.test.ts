/*
 * Checks that `createCookie` keeps "=" and spaces in a value but drops anything with a semicolon.
 */
import { expect, test } from "vitest";
import { readCookie } from "../../platform/storage";
import { createCookie } from "./cookies";

test("a cookie's value can't bring attributes or other cookies", () => {
  createCookie("routing-test", "a=b c", 1);
  expect(readCookie("routing-test")).toBe("a=b c");
  // Either call, if written, could change "routing-test".
  createCookie("routing-test", "x; max-age=0");
  createCookie("routing-test=x; path", "/");
  expect(readCookie("routing-test")).toBe("a=b c");
});
