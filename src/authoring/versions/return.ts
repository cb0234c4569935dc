import { onComeBack } from "../../platform/come-back";

/**
 * Calls `follow` when the author comes back from another tab, window or page, where they may have changed something.
 */
export function onReturn(follow: () => void): void {
  const look = () => {
    if (!document.hidden) follow();
  };
  document.addEventListener("visibilitychange", look);
  window.addEventListener("focus", look);
  onComeBack(look);
}
