import { publishAnalytics } from "../../analytics/publish";
import { loadTagManager } from "../../analytics/tag-manager";
import { startRuntime } from "../../runtime/start";
import { type Late, onDemand } from "../on-demand";

/** What a page can't begin without: the configuration, the senders of its events, and a way to sign in. */
export function startFirst(): void {
  startRuntime();
  publishAnalytics();
  loadTagManager();
  globalThis.signin = onDemand("alertToSignin");
}

declare global {
  /** Missing on pages that don't offer to sign in. */
  var signin: { alertToSignin: Late["alertToSignin"] } | undefined;
}
