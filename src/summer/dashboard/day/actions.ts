import { outcomeOf } from "../../../components/outcome";
import { getPracticeCards } from "../../../content/summer";
import type { SummerState } from "../../state";
import { state, update } from "../../store";
import type { DayState } from "./state";

const change = (part: Partial<DayState>) => update({ day: { ...state().day, ...part } });

/** Shows the cards of today, or of so many days before. */
export async function openDay(daysAgo = 0): Promise<void> {
  change({ daysAgo, cards: "waiting" });
  const cards = await outcomeOf(getPracticeCards({ daysAgo }));
  if (state().day.daysAgo === daysAgo) change({ cards });
}

/** One step back inside the day; false when there is none. */
export function goBackInDay(): boolean {
  if (state().day.daysAgo === 0) return false;
  void openDay();
  return true;
}

export const hasStepInDay = ({ day }: SummerState): boolean => day.daysAgo > 0;
