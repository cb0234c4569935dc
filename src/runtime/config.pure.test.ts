/*
 * Calls configure with different modes and hosts, then reads the globals that it leaves behind.
 */
import { afterEach, expect, test } from "vitest";
import { settings } from "../platform/settings";
import { configure } from "./config";

// The globals outlive a test, so they are set back from the deployment's own settings.
afterEach(() => void configure(settings()));

test.each([
  ["a host", true, "learn.example", "https://learn.example"],
  ["a whole base address", true, "http://127.0.0.1:8080/", "http://127.0.0.1:8080"],
  // "https://" alone would send a password to the host "auth".
  ["no service", true, "", ""],
  ["the web site", false, "learn.example", ""],
])("the base of all service calls: %s", (_, APP_MODE, API_SERVER_HOST, base) => {
  const configs = configure({ ...settings(), APP_MODE, API_SERVER_HOST });
  // An empty base leaves addresses that start with a slash, which stay on the page's own origin.
  expect([API_SERVER_URL, AUTH_SERVER_URL, ADS_SERVER_API, webroot_url]).toEqual([
    base,
    base,
    `${base}/orvex/record/event`,
    `${base}/`,
  ]);
  // All three follow APP_MODE, even in the app without a host.
  expect([configs.PROCESS_OFFLINE, Boolean(configs.DB_schema), Boolean(globalThis.isApp)]).toEqual(
    Array(3).fill(APP_MODE),
  );
});
