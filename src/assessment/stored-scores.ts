import { loadLate } from "../platform/late-code";
import { phone } from "../platform/phone";

/** Where the app keeps the replies about a member's attempts. Signing out clears the whole namespace. */
export const STORED_SCORES = { region: "monthly", namespace: "user" };

/** Before anything that changes an attempt: what was kept of it would hide its new score for a month. */
export function forgetStoredScores(): void {
  if (!assessment_configs.isApp()) return;
  phone.ready(async () => {
    // No first question waits for the cache's code.
    // One in use is cleared at once: the reply to what follows may be read right after.
    const cache =
      globalThis.smartcache_instance ??
      (await loadLate(() => import("../runtime/cache/smart-cache"))).sharedCache();
    cache.clear_region(STORED_SCORES.region, STORED_SCORES.namespace);
  });
}
