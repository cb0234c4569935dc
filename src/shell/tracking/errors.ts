import { settings } from "../../platform/settings";

/** The agent that collects what goes wrong. A deployment that has one loads its script ahead of the page's. */
interface ErrorTracker {
  start(account: { token: string; application: string; version: string }): void;
  setUser(id: string): void;
  report(message: string): void;
}

declare global {
  var errorTracker: ErrorTracker | undefined;
}

let agent: ErrorTracker | undefined;

export function startErrorTracking(): void {
  const token = settings().ERROR_TRACKING_TOKEN;
  agent = token ? globalThis.errorTracker : undefined;
  agent?.start({ token, application: "zembraapp", version: assessment_configs.VERSION || "" });
}

export function setUser(id: string): void {
  agent?.setUser(id);
}

export function report(message: string): void {
  agent?.report(message);
}
