import { getSmartPhoneOS, hasPhoneWidth } from "../../runtime/device";
import type { ControlsState } from "./state";

export function readLayout(): Pick<ControlsState, "mobileView" | "iosTabletView"> {
  const isApp = assessment_configs.isApp();
  return {
    // Wider windows, but for the app's, have room for the help beside the question.
    mobileView: isApp || hasPhoneWidth(),
    iosTabletView: isApp && getSmartPhoneOS() === "iOS" && window.innerWidth >= 768,
  };
}
