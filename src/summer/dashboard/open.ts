import { failureOf } from "../../components/outcome";
import { appLocalStorage } from "../../shell/app-state";
import { renewDashboard } from "../../shell/home-view";
import { setStatusBarColor } from "../../shell/links/external-links";
import { isAmongCoaches } from "../as-coach";
import { tellHost } from "../host";
import { state, update } from "../store";
import { openDay } from "./day/actions";
import { loadWeeks } from "./weeks/actions";
import { firstWeeks } from "./weeks/state";

/** Milliseconds to wait before asking for the weeks, so that the day's cards come first. */
const PAUSE = 1000;

/** Opens the dashboard at the day that was shown last. */
export function openDashboard(): void {
  const { student } = state();
  // After a visit to the settings, the tab opens again that was open before.
  const tab = appLocalStorage.getItem("backFlow") || "day";
  appLocalStorage.setItem("backFlow", "");
  if (!student) {
    appLocalStorage.setItem("practice-app-view", "dashboard");
    renewDashboard();
    tellHost(isAmongCoaches() ? "/summer/dashboard/?coachDashboard=true" : "/summer/dashboard/");
  }
  setStatusBarColor();
  update({ screen: "dashboard", tab, weeks: firstWeeks });
  void openParts(student ? 0 : Math.abs(appLocalStorage.getItem("offset") || 0));
}

async function openParts(daysAgo: number): Promise<void> {
  await Promise.race([openDay(daysAgo), new Promise((end) => setTimeout(end, PAUSE))]);
  await loadWeeks();
  if (failureOf(state().weeks.report)) update({ tab: "day" });
}
