/** Whether the page has the phone's layout, as it has in any narrow window. */
export const hasPhoneWidth = (): boolean => matchMedia("(max-width: 600px)").matches;

export function getBreakPoint(): "phone" | "tablet" | "desktop" {
  if (window.innerWidth < 768) return "phone";
  return window.innerWidth < 1024 ? "tablet" : "desktop";
}

export function isMobileDevice(): boolean {
  return /iPhone|iPad|iPod|Android|BlackBerry|Opera Mini|IEMobile/i.test(navigator.userAgent);
}

export function isIEOrEdge(): boolean {
  return "documentMode" in document || navigator.userAgent.includes("Edge");
}

export function isTouchEnabled(): boolean {
  return "ontouchstart" in window || navigator.maxTouchPoints > 0;
}

export function isCalcSupported(): boolean {
  return CSS.supports("width", "calc(10px)");
}

export function getSmartPhoneOS(): "iOS" | "Android" | false {
  if (/iPhone|iPad|iPod/i.test(navigator.userAgent)) return "iOS";
  return /Android/i.test(navigator.userAgent) && "Android";
}

/** Android's version, such as "4.4.4"; "" elsewhere. */
export function getOSVersion(): string {
  return /Android\s([\d.]*)/.exec(navigator.userAgent)?.[1] ?? "";
}

/** Browsers whose pop-ups can't report to the page that opened them. */
export function isWebView(): boolean {
  return /MSAppHost|CriOS|Edge/.test(navigator.userAgent);
}
