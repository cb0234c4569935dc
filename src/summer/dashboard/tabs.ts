import type { DashboardTab } from "../../shell/app-state";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { update } from "../store";

const names = { day: "Day/0", week: "Week", month: "All" };

/** On a phone; where there is room, all stand side by side. */
export function showTab(tab: DashboardTab): void {
  update({ tab });
  logScreenViewEventForApp(`Korvella/Dashboard/${names[tab]}`, { isSC: true });
}
