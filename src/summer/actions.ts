import { goBackInDay, hasStepInDay } from "./dashboard/day/actions";
import { goBackFromEntry, hasWayBackFromEntry } from "./entry/actions";
import { goBackInOnboarding, hasStepInOnboarding } from "./onboarding/actions";
import type { SummerState } from "./state";
import { state } from "./store";

/** One step; false when the next one leads out of the app. */
export function goBack(): boolean {
  const { screen } = state();
  if (screen === "dashboard") return goBackInDay();
  return screen === "onboarding" ? goBackInOnboarding() : goBackFromEntry();
}

export function hasWayBack(state: SummerState): boolean {
  const { screen } = state;
  if (screen === "dashboard") return hasStepInDay(state);
  return screen === "onboarding" ? hasStepInOnboarding() : hasWayBackFromEntry();
}
