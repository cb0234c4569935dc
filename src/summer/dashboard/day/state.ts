import type { Outcome } from "../../../components/outcome";
import type { SummerDayCards } from "../../../content/summer";

export interface DayState {
  /** How many days before today the shown day lies. */
  daysAgo: number;
  cards: Outcome<SummerDayCards>;
}

export const firstDay: DayState = { daysAgo: 0, cards: "waiting" };
