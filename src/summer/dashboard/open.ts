import { appLocalStorage, renewDashboard } from "../../shell/app-state";
import { setStatusBarColor } from "../../shell/links/external-links";
import { tellHost } from "../host";
import { update } from "../store";
import { openDay } from "./day/actions";

/** Opens the dashboard at the day that was shown last. */
export function openDashboard(): void {
  appLocalStorage.setItem("practice-app-view", "dashboard");
  renewDashboard();
  setStatusBarColor();
  update({ screen: "dashboard" });
  scrollTo(0, 0);
  tellHost("/summer/dashboard/");
  void openDay(Math.abs(appLocalStorage.getItem("offset") || 0));
}
