/*
 * Checks that a cookie with a semicolon in its value or name leaves the earlier one untouched;
 * written raw, `max-age=0` would delete it.
 */
import { expect, test } from "vitest";
import { readCookie } from "../../platform/storage";
import "./cookies";
import { davidiveDarHelper as helper } from "../helper";

test("a cookie's value can't bring attributes or other cookies", () => {
  helper.createCookie("routing-test", "a=b c", 1);
  expect(readCookie("routing-test")).toBe("a=b c");
  helper.createCookie("routing-test", "x; max-age=0");
  helper.createCookie("routing-test=x; path", "/");
  expect(readCookie("routing-test")).toBe("a=b c");
});
