import { getSmartPhoneOS } from "../../runtime/device";
import type { ControlsState } from "./state";

/** Wider windows, but for the app's, have room for the help beside the question. */
const PHONE = "(max-width: 600px)";

export function readLayout(): Pick<ControlsState, "mobileView" | "iosTabletView"> {
  const isApp = assessment_configs.isApp();
  return {
    mobileView: isApp || matchMedia(PHONE).matches,
    iosTabletView: isApp && getSmartPhoneOS() === "iOS" && window.innerWidth >= 768,
  };
}
