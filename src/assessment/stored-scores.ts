import { shell } from "../platform/shell";

/** Where the app keeps the replies about a member's attempts. Signing out clears the whole namespace. */
export const STORED_SCORES = { region: "monthly", namespace: "user" };

/** Before anything that changes an attempt: what was kept of it would hide its new score for a month. */
export function forgetStoredScores(): void {
  if (!assessment_configs.isApp()) return;
  shell.ready(async () => {
    // No first question waits for the cache's code.
    const { sharedCache } = await import("../runtime/cache/smart-cache");
    sharedCache().clear_region(STORED_SCORES.region, STORED_SCORES.namespace);
  });
}
