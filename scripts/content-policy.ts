import { readFileSync } from "node:fs";
import { runInNewContext } from "node:vm";
import type { Deployment } from "../src/platform/settings.ts";

/** Refuses inline script, so that markup which slipped through the cleaner stays harmless. */
export const contentPolicy = (settings: Partial<Deployment>): string =>
  [
    "default-src 'self'",
    ["script-src 'self'", ...scriptHosts(settings)].join(" "),
    "style-src 'self' 'unsafe-inline'",
    "img-src * data: blob:",
    "media-src *",
    "font-src 'self' data:",
    "connect-src *",
    "frame-src *",
    "object-src 'none'",
    "base-uri 'none'",
  ].join("; ");

/** Where the scripts of others come from that a deployment has switched on. */
const scriptHosts = ({ TAG_MANAGER_URL, CLASSROOM_SCRIPT_URL }: Partial<Deployment>): string[] =>
  [TAG_MANAGER_URL, CLASSROOM_SCRIPT_URL].flatMap((address) =>
    address ? new URL(address, "https://localhost").origin : [],
  );

/** The settings of a deployment, which are a script for its pages. */
export function readSettings(file: string): Partial<Deployment> {
  const page: { deployment?: Partial<Deployment> } = {};
  runInNewContext(readFileSync(file, "utf8"), page);
  return page.deployment ?? {};
}
