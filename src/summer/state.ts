import type { ChallengeMember } from "../content/summer";
import { type DayState, firstDay } from "./dashboard/day/state";

export interface SummerState {
  member: ChallengeMember;
  /** Lists have room side by side. */
  isWide: boolean;
  day: DayState;
}

export const firstState: SummerState = { member: {}, isWide: false, day: firstDay };
