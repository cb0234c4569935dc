import { openLayer } from "../../../platform/layers";
import { bringIntoSight } from "../../../platform/scroll";
import { logFilteredAnswers, logOpenedAnswers } from "../../events";
import { logSummerView } from "../events";
import { report, update } from "../store";
import { answersOf, type Filter, firstAnswers, firstFilter, type Level } from "./state";

/** Where the page shows one thing at a time. */
export function openAnswers(): void {
  const { address, testScore } = report();
  logOpenedAnswers(address, testScore);
  showAnswers(firstFilter(answersOf(testScore)));
}

export function showAnswers(filter: Filter): void {
  update({ shown: "answers", answers: { ...firstAnswers, filter } });
  scrollTo(0, 0);
  openLayer({ isOpen: () => report().shown === "answers", goBack: closeAnswers });
}

/** Back to how it went. */
export function closeAnswers(): void {
  update({ shown: "score" });
  if (report().address.isSC) logSummerView(report(), "Summary");
}

export function filterAnswers(filter: Filter): void {
  update({ answers: { ...firstAnswers, filter } });
}

export function filterByLevel(level: Level | "all"): void {
  const { address, testScore, answers } = report();
  if (level !== answers.filter) {
    filterAnswers(level);
    logFilteredAnswers(address, testScore, level);
  }
  // The answers begin below.
  if (assessment_configs.isApp()) bringIntoSight(document.querySelector(".levels"), "start");
}

export function turnTo(shown: number): void {
  update({ answers: { ...report().answers, shown } });
}
