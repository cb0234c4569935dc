import { getSmartPhoneOS, hasPhoneWidth } from "../../runtime/device";
import type { ControlsState } from "../controls/state";

export function readLayout(): Pick<ControlsState, "mobileView" | "isWide" | "iosTabletView"> {
  const isApp = assessment_configs.isApp();
  const isWide = window.innerWidth >= 768;
  return {
    // Wider windows, but for the app's, have room for the help beside the question.
    mobileView: isApp || hasPhoneWidth(),
    isWide,
    iosTabletView: isApp && isWide && getSmartPhoneOS() === "iOS",
  };
}

/** The open pad leaves nothing of the page in sight: there is no room for both. */
export function padCoversPage(): boolean {
  const pad = document.getElementById("scratchpad-container");
  return pad !== null && pad.offsetWidth >= window.innerWidth && pad.offsetHeight >= window.innerHeight;
}
