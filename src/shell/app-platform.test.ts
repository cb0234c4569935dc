import { afterEach, expect, test } from "vitest";
import { getAppPlatform } from "./app-platform";

afterEach(() => phone!.reset());

test.each([
  [{ platform: "iPhone OS", model: "iPhone12", version: "17", uuid: "" }, "ios"],
  [{ platform: "Android", model: "X", version: "14", uuid: "" }, "android"],
  [{ platform: "Tizen", model: "X", version: "1", uuid: "" }, "tizen"],
  [null, "undefined"],
])("platform of %o", (device, platform) => {
  phone!.set({ device });
  expect(getAppPlatform()).toBe(platform);
});
