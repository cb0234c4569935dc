import { html, nothing } from "../../../platform/markup";
import { shortTitle, titleOf } from "../../facts";
import { type ReportState, testOf } from "../state";
import { type Achievement, achievementsOf } from "./state";
import "./achievements.css";

const icons: Record<Achievement["type"], string> = {
  "streak-stat": "flame",
  "time-stat": "clock",
  "hardQuestion-stat": "activity",
  "score-stat": "star",
  "question-stat": "trend",
};

/** For whoever has just finished: an earlier attempt is no news. */
export function achievements(state: ReportState) {
  const { isAdaptive, address, testScore } = state;
  const isFresh = isAdaptive && address.testScoreID !== "";
  const achieved = isFresh ? achievementsOf(testScore, shortTitle(titleOf(testOf(state)))) : [];
  if (achieved.length === 0) return nothing;
  return html`<section id="statsContainer" class="achievements">
    <h2>Great job on these accomplishments!</h2>
    <ul>
      ${achieved.map(
        ({ type, text, achieved }) => html`<li data-type=${type}>
          <span class="badge-icon"><span class="icon icon-${icons[type]}"></span></span>
          <span>${text} <b dir="auto">${achieved}</b></span>
        </li>`,
      )}
    </ul>
  </section>`;
}
