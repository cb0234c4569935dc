import { html } from "../platform/markup";
import { appHeader } from "../shell/menu/header";
import { goBack, hasWayBack } from "./actions";
import { dayView } from "./dashboard/day/view";
import { countdownView } from "./entry/countdown-view";
import { invitationView } from "./entry/invitation-view";
import { onboardingView } from "./onboarding/view";
import type { SummerState } from "./state";

export function summerPage(state: SummerState) {
  const { member, assignments, screen } = state;
  return html`${appHeader({
    isHome: true,
    title: titleOf(state),
    back: hasWayBack(state) ? goBack : null,
    member,
    assignments,
  })}
    <main id="davidivedar_container" class="page summer">${screens[screen](state)}</main>`;
}

function titleOf({ screen, onboarding: { step }, isWide }: SummerState): string {
  if (screen === "dashboard") return "Zembra Korvella Dashboard";
  if (screen !== "onboarding" || step === "start") return "Korvella";
  return step === "coach" && !isWide ? "Just a couple more things" : "Pick your subject(s)";
}

const screens = {
  invitation: invitationView,
  countdown: countdownView,
  onboarding: onboardingView,
  dashboard: (state: SummerState) =>
    html`<section id="dashboard-day-view" aria-label="DAY">${dayView(state)}</section>`,
};
