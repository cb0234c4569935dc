/*
 * Loads the report of the weeks, renews it later, and answers taps on the arrows, the graph's
 * buttons and the days. What is loaded or chosen goes into the `weeks` part of the store, from
 * which the view is drawn. Both kinds of request share one guard, so a late reply can't overwrite
 * that of a newer request.
 */
import { outcomeOf } from "../../../components/outcome";
import { getWeekView } from "../../../content/summer";
import { onReappear } from "../../../platform/come-back";
import { latest } from "../../../platform/latest";
import { appLocalStorage } from "../../../shell/app-state";
import { logScreenViewEventForApp } from "../../../shell/tracking/screen-views";
import { scrollToTop } from "../../host";
import type { SummerState } from "../../state";
import { state, update } from "../../store";
import { openDay } from "../day/actions";
import { dateBefore } from "../day/state";
import { showTab } from "../tabs";
import type { Way } from "../turning";
import { type Figure, firstWeeks, knownWeeks, type WeeksState } from "./state";

const change = (part: Partial<WeeksState>) => update({ weeks: { ...state().weeks, ...part } });

const asked = latest();

/** Asks for the weeks so far; WEEK opens at the present one. */
export async function loadWeeks(): Promise<void> {
  const isLatest = asked();
  // The week and graph on show start afresh, but `isKnown` is kept: a repeated load would
  // otherwise switch off tabs that could already be chosen.
  change({ ...firstWeeks, isKnown: state().weeks.isKnown });
  const report = await outcomeOf(getWeekView({ studentID: state().student }));
  if (!isLatest()) return;
  change({ report, isKnown: true });
  const weeks = knownWeeks(state().weeks);
  if (weeks && isWeekSeen(state())) log(String(weeks.last));
  if (weeks) logGraph("score");
}

/** Takes over what has been practised since, without a wait. */
async function renewWeeks(): Promise<void> {
  // With no usable report there is nothing to keep on show, so this becomes a full load.
  if (!knownWeeks(state().weeks)) return loadWeeks();
  const isLatest = asked();
  const report = await outcomeOf(getWeekView({ studentID: state().student }));
  // A failed renewal is dropped, and the weeks already on show stay.
  if (isLatest() && "payload" in report) change({ report });
}

export function followWeeks(): void {
  onReappear(() => {
    if (state().screen === "dashboard") void renewWeeks();
  });
}

/**
 * On a wide screen the week is in sight whichever tab is set.
 */
const isWeekSeen = ({ isWide, tab }: SummerState): boolean => isWide || tab === "week";

const log = (name: string) => logScreenViewEventForApp(`Korvella/Dashboard/Week/${name}`, { isSC: true });

function logGraph(figure: Figure): void {
  if (isWeekSeen(state())) log(`Graph/${figure}`);
}

export function showWeek(shown: number, way: Way): void {
  // Each turn returns to the score, so the graph logged next is the one on show.
  change({ shown, way, figure: "score" });
  logGraph("score");
}

export function showFigure(figure: Figure): void {
  change({ figure });
  logGraph(figure);
}

/** Opens a day that was tapped in its week. */
export function openMarked(day: number): void {
  // The days that can be tapped are drawn from a known report, so it can't be null here.
  const { today, enrolledDay } = knownWeeks(state().weeks)!;
  appLocalStorage.setItem("enrolledDayDate", dateBefore(today - enrolledDay));
  showTab("day");
  scrollToTop();
  const daysAgo = today - day;
  // With today 16, a tap on day 14 gives 2 days ago. If the day on show is 5 days ago, the tapped
  // one is later and comes in as "next".
  void openDay(daysAgo, daysAgo < state().day.daysAgo ? "next" : "prev");
}
