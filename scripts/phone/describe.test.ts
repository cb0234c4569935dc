import { expect, test } from "vitest";
import { settings } from "../../src/platform/settings.ts";
import { iosHost } from "./config.ts";
import { describeApp } from "./describe.ts";

test("the phone's package bears the version and the links of its pages", () => {
  expect(describeApp("android", "static/settings.js")).toMatchObject({
    version: "3.8.0",
    build: 251918,
    scheme: "zembraapp",
  });
});

test.each([
  ["learn.example.org", "app.learn.example.org"],
  ["https://learn.example.org:8443/", "app.learn.example.org"],
  ["http://127.0.0.1:8080", "localhost"],
  ["", "localhost"],
])("an iPhone's web view takes the pages and the service at %j for one site", (API_SERVER_HOST, host) => {
  expect(iosHost({ ...settings(), API_SERVER_HOST })).toBe(host);
});
