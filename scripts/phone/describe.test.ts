import { expect, test } from "vitest";
import { describeApp } from "./describe.ts";

test("the phone's package bears the version and the links of its pages", () => {
  expect(describeApp("android", "static/settings.js")).toMatchObject({
    version: "3.8.0",
    build: 251918,
    scheme: "zembraapp",
  });
});
