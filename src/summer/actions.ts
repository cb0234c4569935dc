import { goBackInDay, hasStepInDay } from "./dashboard/day/actions";
import { showTab } from "./dashboard/tabs";
import { goBackFromEntry, hasWayBackFromEntry } from "./entry/actions";
import { goBackFromReport, hasWayBackFromReport } from "./final-report/actions";
import { goBackInOnboarding, hasStepInOnboarding } from "./onboarding/actions";
import { beginningFor, firstOnboarding } from "./onboarding/state";
import type { SummerState } from "./state";
import { state } from "./store";

/** One step; false when the next one leads out of the app. */
export function goBack(): boolean {
  const { screen } = state();
  if (screen === "dashboard") return goBackInDashboard();
  if (screen === "report") return goBackFromReport();
  return screen === "onboarding" ? goBackInOnboarding() : goBackFromEntry();
}

/** From the weeks to the day, and there to today. */
function goBackInDashboard(): boolean {
  if (!isOnWeeks(state())) return goBackInDay();
  showTab("day");
  return true;
}

const isOnWeeks = ({ isWide, tab }: SummerState): boolean => !isWide && tab !== "day";

export function hasWayBack(state: SummerState): boolean {
  const { screen } = state;
  if (screen === "dashboard") return isOnWeeks(state) || hasStepInDay(state);
  if (screen === "report") return hasWayBackFromReport();
  return screen === "onboarding" ? hasStepInOnboarding() : hasWayBackFromEntry();
}

/** Whether the member has chosen subjects, or entered a coach, without having saved that. */
export function hasUnsavedChoice({ screen, member, onboarding, coach }: SummerState): boolean {
  if (screen === "coach") return Boolean(coach.name || coach.email);
  if (screen !== "onboarding") return false;
  const known = { ...firstOnboarding, ...beginningFor(member) };
  const fields = ["chosen", "name", "email", "type"] as const;
  return fields.some((field) => String(known[field]) !== String(onboarding[field]));
}
