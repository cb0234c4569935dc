import { html, nothing } from "../../../platform/markup";
import type { DetailsAddress } from "../../../runtime/address/details-address";
import { practiceLink } from "../../../runtime/address/practice-links";
import { shortTitle } from "../../../runtime/page-name";
import { titleOf } from "../../shared/facts";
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

/** Shown only after a practice that has just ended. */
export function achievements(state: ReportState) {
  const { isAdaptive, address, testScore } = state;
  const isFresh = isAdaptive && address.testScoreID !== "";
  const achieved = isFresh ? achievementsOf(testScore, shortTitle(titleOf(testOf(state)))) : [];
  if (achieved.length === 0 && !address.boosted) return nothing;
  return html`<section id="statsContainer" class="achievements">
    <h2>Great job on these accomplishments!</h2>
    <ul>
      ${address.boosted ? boostLine(address.boosted) : nothing}
      ${achieved.map(({ type, text, achieved }) => line(type, icons[type], html`${text} <b dir="auto">${achieved}</b>`))}
    </ul>
  </section>`;
}

/** Leads to the concept that was refreshed on the way here. */
function boostLine({ handle, name }: NonNullable<DetailsAddress["boosted"]>) {
  const details = practiceLink(
    "detail",
    { handle },
    { isPageView: true, fromSpacedPractice: true },
    location.href,
  );
  const text = html`You <a href=${details}>boosted your memory for <bdi>${name}</bdi></a>.`;
  return line("spConcept-stat", "lightbulb", text);
}

const line = (type: string, icon: string, text: unknown) =>
  html`<li data-type=${type}>
    <span class="badge-icon"><span class="icon icon-${icon}"></span></span>
    <span>${text}</span>
  </li>`;
