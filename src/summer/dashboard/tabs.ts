import type { DashboardTab } from "../../shell/app-state";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { update } from "../store";

const names = { day: "Day/0", week: "Week", month: "All" };

/** Shows one tab. Only a phone has tabs: with more room, everything is side by side. */
export function showTab(tab: DashboardTab): void {
  update({ tab });
  logScreenViewEventForApp(`Korvella/Dashboard/${names[tab]}`, { isSC: true });
}
