import type { ChallengeMember } from "../content/summer";
import type { ConceptChoice } from "./concept-choice/state";
import { type DayState, firstDay } from "./dashboard/day/state";
import { type EntryState, firstEntry } from "./entry/state";
import { firstOnboarding, type Onboarding } from "./onboarding/state";

export interface SummerState {
  member: ChallengeMember;
  /** Assignments that wait for the member. */
  assignments: number;
  /** Lists have room side by side. */
  isWide: boolean;
  screen: "invitation" | "countdown" | "onboarding" | "dashboard";
  entry: EntryState;
  onboarding: Onboarding;
  day: DayState;
  /** Open while another concept is wanted for a card. */
  choice: ConceptChoice | null;
}

export const firstState: SummerState = {
  member: {},
  assignments: 0,
  isWide: false,
  screen: "invitation",
  entry: firstEntry,
  onboarding: firstOnboarding,
  day: firstDay,
  choice: null,
};
