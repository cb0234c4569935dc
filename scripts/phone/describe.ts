import { existsSync, readFileSync } from "node:fs";
import { runInThisContext } from "node:vm";
import { settings } from "../../src/platform/settings.ts";
import { configure } from "../../src/runtime/config.ts";
import { type AppPackage, GOOGLE_SERVICES, type Platform } from "./config.ts";

/** The app, from the same settings and configuration that its pages run with. */
export function describeApp(platform: Platform, settingsFile: string): AppPackage {
  runInThisContext(readFileSync(settingsFile, "utf8"));
  const deployment = settings();
  const { VERSION, appCode } = configure(deployment);
  const googleServices = GOOGLE_SERVICES[platform];
  return {
    platform,
    version: VERSION.split(".").slice(0, 3).join("."),
    build: APP_VERSION,
    scheme: appCode,
    deployment,
    googleServices: existsSync(googleServices) ? googleServices : null,
  };
}
