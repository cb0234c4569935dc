import { onReappear } from "../../platform/come-back";

/**
 * Calls `follow` when the author comes back from another tab, window or page, where they may have changed something.
 */
export function onReturn(follow: () => void): void {
  window.addEventListener("focus", follow);
  onReappear(follow);
}
