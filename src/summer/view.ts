import { outcome, payloadOf } from "../components/outcome";
import { html, nothing } from "../platform/markup";
import { appHeader } from "../shell/menu/header";
import { goBack, hasWayBack } from "./actions";
import { isAmongCoaches, leaveStudent } from "./as-coach";
import { coachChoiceView } from "./coach-choice/view";
import { dashboardView } from "./dashboard/view";
import { countdownView } from "./entry/countdown-view";
import { invitationView } from "./entry/invitation-view";
import { leaveStudentsReport } from "./final-report/actions";
import { reportView } from "./final-report/view";
import { onboardingView } from "./onboarding/view";
import type { SummerState } from "./state";

export function summerPage(state: SummerState) {
  const { member, assignments, screen, tab, student } = state;
  const isCoach = student !== "" || (screen === "dashboard" && isAmongCoaches());
  return html`${appHeader({
    isHome: true,
    title: titleOf(state),
    back: isCoach
      ? screen === "report"
        ? leaveStudentsReport
        : leaveStudent
      : hasWayBack(state)
        ? goBack
        : null,
    member,
    assignments,
    ...(screen === "dashboard" && { tab }),
  })}
    <main id="davidivedar_container" class="page summer">${student ? studentName(state) : nothing}${screens[screen](state)}</main>`;
}

/** The name of the student whose summer a coach looks at. */
function studentName({ screen, day, report }: SummerState) {
  const { member } = payloadOf(day.cards) ?? {};
  const { userFirstName, userLastName } = payloadOf(report.found)?.summerChallenge ?? {};
  const names = screen === "report" ? [userFirstName, userLastName] : [member?.firstName, member?.lastName];
  const name = names.filter(Boolean).join(" ");
  return html`<div id="coachViewHeader">
    <p class="student-name" dir="auto">
      ${name && `${name}'s ${screen === "report" ? "Final Report" : "Dashboard"}`}
    </p>
  </div>`;
}

function titleOf({ screen, onboarding: { step }, isWide, student, report }: SummerState): string {
  if (screen === "report") return student ? `Zembra Korvella Final Report ${report.year}` : "Korvella";
  if (screen === "dashboard") {
    return student || isAmongCoaches() ? "Zembra Korvella Coach Dashboard" : "Zembra Korvella Dashboard";
  }
  if (screen !== "onboarding" || step === "start") return "Korvella";
  return step === "coach" && !isWide ? "Just a couple more things" : "Pick your subject(s)";
}

const screens = {
  joining: () => outcome("waiting", { show: () => nothing, repeat() {}, awaited: "one moment" }),
  invitation: invitationView,
  countdown: countdownView,
  onboarding: onboardingView,
  dashboard: dashboardView,
  report: reportView,
  coach: coachChoiceView,
};
