import { onComeBack } from "../../platform/come-back";

/** Whoever comes back from another tab, window or page may have written there. */
export function onReturn(follow: () => void): void {
  const look = () => {
    if (!document.hidden) follow();
  };
  document.addEventListener("visibilitychange", look);
  window.addEventListener("focus", look);
  onComeBack(look);
}
