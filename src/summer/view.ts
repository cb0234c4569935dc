import { html } from "../platform/markup";
import { appHeader } from "../shell/menu/header";
import { goBack, hasWayBack } from "./actions";
import { isAmongCoaches, leaveStudent } from "./coached";
import { dashboardView } from "./dashboard/view";
import { countdownView } from "./entry/countdown-view";
import { invitationView } from "./entry/invitation-view";
import { onboardingView } from "./onboarding/view";
import type { SummerState } from "./state";

export function summerPage(state: SummerState) {
  const { member, assignments, screen, tab, student } = state;
  const isCoach = student !== "" || isAmongCoaches();
  return html`${appHeader({
    isHome: true,
    title: titleOf(state),
    back: isCoach ? leaveStudent : hasWayBack(state) ? goBack : null,
    member,
    assignments,
    ...(screen === "dashboard" && { tab }),
  })}
    <main id="davidivedar_container" class="page summer">${screens[screen](state)}</main>`;
}

function titleOf({ screen, onboarding: { step }, isWide, student }: SummerState): string {
  if (screen === "dashboard") {
    return student || isAmongCoaches() ? "Zembra Korvella Coach Dashboard" : "Zembra Korvella Dashboard";
  }
  if (screen !== "onboarding" || step === "start") return "Korvella";
  return step === "coach" && !isWide ? "Just a couple more things" : "Pick your subject(s)";
}

const screens = {
  invitation: invitationView,
  countdown: countdownView,
  onboarding: onboardingView,
  dashboard: dashboardView,
};
