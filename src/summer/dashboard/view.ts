import { tabs } from "../../components/tabs";
import { html } from "../../platform/markup";
import type { DashboardTab } from "../../shell/app-state";
import type { SummerState } from "../state";
import { dayView } from "./day/view";
import { showTab } from "./tabs";
import { allView, weekView } from "./weeks/view";
import "./dashboard.css";

const names: { id: DashboardTab; label: string }[] = [
  { id: "day", label: "DAY" },
  { id: "week", label: "WEEK" },
  { id: "month", label: "ALL" },
];

/** Today, its week and the whole summer: one at a time on a phone, side by side where there is room. */
export function dashboardView(state: SummerState) {
  const { isWide, tab, weeks } = state;
  if (isWide) {
    return html`<div id="dashboardView" class="dashboard">
      <section id="dashboard-day-view" aria-labelledby="day-title">
        <h2 id="day-title">DAY</h2>
        ${dayView(state)}
      </section>
      <div id="dashboard-other-view">
        <section id="dashboard-week-view" aria-labelledby="week-title">
          <h2 id="week-title">WEEK</h2>
          ${weekView(weeks)}
        </section>
        <section id="dashboard-all-view" aria-labelledby="all-title">
          <h2 id="all-title">ALL</h2>
          ${allView(weeks)}
        </section>
      </div>
    </div>`;
  }
  const shown = {
    day: () => html`<section id="dashboard-day-view">${dayView(state)}</section>`,
    week: () => html`<section id="dashboard-week-view">${weekView(weeks)}</section>`,
    month: () => html`<section id="dashboard-all-view" class="month-view">${allView(weeks)}</section>`,
  };
  // The weeks load after the day's cards, so their tabs can't be chosen at first.
  const choices = names.map((name) => ({
    ...name,
    isOff: !weeks.isKnown && name.id !== "day" && name.id !== tab,
  }));
  return html`<div id="dashboardView" class="dashboard">
    ${tabs({ name: "Dashboard", tabs: choices, selected: tab, select: showTab }, shown[tab]())}
  </div>`;
}
