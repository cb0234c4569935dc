import { html } from "../platform/markup";
import { knownAssignments } from "../shell/assignment-count";
import { appHeader } from "../shell/menu/header";
import { dayView } from "./dashboard/day/view";
import type { SummerState } from "./state";

export function summerPage(state: SummerState) {
  const { member } = state;
  return html`${appHeader({
    isHome: true,
    title: "Zembra Korvella Dashboard",
    member,
    assignments: knownAssignments(),
  })}
    <main id="davidivedar_container" class="page summer">
      <h1 class="unseen">Zembra Korvella Dashboard</h1>
      <section id="dashboard-day-view">${dayView(state)}</section>
    </main>`;
}
