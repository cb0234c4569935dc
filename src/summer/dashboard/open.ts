import { appLocalStorage, renewDashboard } from "../../shell/app-state";
import { tellHost } from "../host";
import { update } from "../store";
import { openDay } from "./day/actions";

/** Opens the dashboard at the day that was shown last. */
export function openDashboard(): void {
  appLocalStorage.setItem("practice-app-view", "dashboard");
  renewDashboard();
  update({ screen: "dashboard" });
  scrollTo(0, 0);
  tellHost("/summer/dashboard/");
  void openDay(Math.abs(appLocalStorage.getItem("offset") || 0));
}
