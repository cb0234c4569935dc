import { bringIntoSight } from "../../../platform/view/scroll";
import { openLayer } from "../../../platform/windows/layers";
import { logSummerView, reportEvents, thisAttempt } from "../events";
import { report, update } from "../store";
import { answersOf, type Filter, firstAnswers, firstFilter, type Level } from "./state";

/** Opens the answers in place of the score, where the page shows one of the two. */
export function openAnswers(): void {
  reportEvents.logReviewAnswersEvent(thisAttempt());
  showAnswers(firstFilter(answersOf(report().testScore)));
}

export function showAnswers(filter: Filter): void {
  update({ shown: "answers", answers: { ...firstAnswers, filter } });
  focusOn(".answers h1");
  scrollTo(0, 0);
  // In a frame as tall as the report, only the page around it scrolls, and may hide the way back.
  document.querySelector(".app-header")?.scrollIntoView({ block: "nearest" });
  openLayer({ isOpen: () => report().shown === "answers", goBack: closeAnswers });
}

/** Back to how it went. */
export function closeAnswers(): void {
  update({ shown: "score" });
  focusOn("#reviewAnswer");
  if (report().address.isSC) logSummerView(report(), "Summary");
}

const focusOn = (part: string) => document.querySelector<HTMLElement>(part)?.focus();

export function filterAnswers(filter: Filter): void {
  update({ answers: { ...firstAnswers, filter } });
}

export function filterByLevel(level: Level | "all"): void {
  if (level !== report().answers.filter) {
    filterAnswers(level);
    const filter = { filterType: "difficulty", filterValue: level };
    reportEvents.logToggleAnswersEvent({ ...thisAttempt(), ...filter });
  }
  // Scrolls to the answers, which lie further down the page.
  if (assessment_configs.isApp()) bringIntoSight(document.querySelector(".levels"), "start");
}

export function turnTo(shown: number): void {
  update({ answers: { ...report().answers, shown } });
}
