import { phone } from "../platform/phone";

/** "ios", "android" or another platform's name; the text "undefined" where there is no phone. */
export function getAppPlatform(): string {
  const device = phone.device();
  const platform = String(device?.platform).toLowerCase();
  if (/ipad|iphone|ipod|ios/.test(platform)) globalThis._platform = "ios";
  else if (platform.includes("droid")) globalThis._platform = "android";
  else globalThis._platform = platform;
  globalThis._device_model = String(device?.model).toLowerCase();
  return globalThis._platform;
}

declare global {
  var _platform: string;
  var _device_model: string;
}
