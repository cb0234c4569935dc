import { loadLate } from "../../platform/late-code";
import { phone } from "../../platform/phone";

/** Where the app keeps the replies about a member's attempts. Signing out clears the whole namespace. */
export const STORED_SCORES = { region: "monthly", namespace: "user" };

/** Call it before anything that changes an attempt: the replies kept of it would hide its new score for a month. */
export function forgetStoredScores(): void {
  if (!assessment_configs.isApp()) return;
  phone.ready(async () => {
    // The cache's code is loaded late, so that the first question needn't wait for it. A cache that is there already is
    // cleared at once, since the next request may read from it.
    const cache =
      globalThis.smartcache_instance ??
      (await loadLate(() => import("../../runtime/cache/smart-cache"))).sharedCache();
    cache.clear_region(STORED_SCORES.region, STORED_SCORES.namespace);
  });
}
