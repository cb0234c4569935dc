import type { ChallengeMember } from "../content/summer";
import type { DashboardTab } from "../shell/app-state";
import { type CoachChoice, firstCoachChoice } from "./coach-choice/state";
import type { ConceptChoice } from "./concept-choice/state";
import { type DayState, firstDay } from "./dashboard/day/state";
import { firstWeeks, type WeeksState } from "./dashboard/weeks/state";
import { type EntryState, firstEntry } from "./entry/state";
import { firstReport, type ReportState } from "./final-report/state";
import { firstInvitations, type Invitations } from "./invitations/state";
import { firstOnboarding, type Onboarding } from "./onboarding/state";

export interface SummerState {
  member: ChallengeMember;
  /** Assignments that wait for the member. */
  assignments: number;
  /** There is room for lists side by side. */
  isWide: boolean;
  /** "joining": the member has accepted before they signed in. */
  screen: "joining" | "invitation" | "countdown" | "onboarding" | "dashboard" | "report" | "coach";
  entry: EntryState;
  coach: CoachChoice;
  invitations: Invitations;
  onboarding: Onboarding;
  /** The id of the student whose summer a coach looks at; "" for one's own. */
  student: string;
  tab: DashboardTab;
  day: DayState;
  weeks: WeeksState;
  report: ReportState;
  /** Open while another concept is wanted for a card. */
  choice: ConceptChoice | null;
}

export const firstState: SummerState = {
  member: {},
  assignments: 0,
  isWide: false,
  screen: "invitation",
  entry: firstEntry,
  coach: firstCoachChoice,
  invitations: firstInvitations,
  onboarding: firstOnboarding,
  student: "",
  tab: "day",
  day: firstDay,
  weeks: firstWeeks,
  report: firstReport,
  choice: null,
};
