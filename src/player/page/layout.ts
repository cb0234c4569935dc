import { getSmartPhoneOS, hasPhoneWidth } from "../../runtime/device";
import type { ControlsState } from "../controls/state";

export function readLayout(): Pick<ControlsState, "mobileView" | "isWide" | "iosTabletView"> {
  const isApp = assessment_configs.isApp();
  const isWide = window.innerWidth >= 768;
  return {
    // In wider windows, except in the app, help opens beside the question.
    mobileView: isApp || hasPhoneWidth(),
    isWide,
    iosTabletView: isApp && isWide && getSmartPhoneOS() === "iOS",
  };
}

/** Whether the open scratchpad covers the whole page. */
export function padCoversPage(): boolean {
  const pad = document.getElementById("scratchpad-container");
  return pad !== null && pad.offsetWidth >= window.innerWidth && pad.offsetHeight >= window.innerHeight;
}
