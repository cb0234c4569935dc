/*
 * Builds the page of one day: a bar to turn the days, the star, the spoken line, the cards and the
 * panel. All of it is derived from the state passed to `dayView`; clicks and swipes call actions.
 * `outcome` decides when the cards are drawn, so `cards` is handed over as a function. While the
 * walkthrough runs, `pointsAt` puts an explanation beside its target and makes the bar and the
 * cards inert.
 */
import { outcome, payloadOf } from "../../../components/outcome";
import { html, keyed, nothing, svg } from "../../../platform/markup";
import { repeat } from "../../../platform/repeat";
import { openSubjects } from "../../onboarding/open";
import { starShape } from "../../pictures";
import type { SummerState } from "../../state";
import { tryAgain } from "../../try-again";
import { swipes, turnBar } from "../turning";
import { goToDayBefore, goToNextDay, openDay } from "./actions";
import { cardView } from "./card-view";
import { dayLink, isBeforeEnrolment, lineOf } from "./line-view";
import { panel } from "./panel-view";
import { cardsOf, type DayState, dateBefore, hasDayBefore, subjectsOf } from "./state";
import { goOn } from "./walkthrough";
import { explanation, sampleCard } from "./walkthrough-view";
import "./day.css";

export function dayView(state: SummerState) {
  const { day } = state;
  const { pointsAt } = day;
  // The star and the end are explained in the upper part, the cards in the lower one. A click on
  // the backdrop goes on with the walkthrough, except at its end, where the backdrop does nothing.
  return html`<div id="dayViewContainer" class="day">
      <div id="smrChallengeSwipe" class="sky turned-by-finger" @touchstart=${swipes} @touchend=${swipes}>
        ${dayBar(day)} ${star(day)}
        ${pointsAt === "star" || pointsAt === "end" ? explanation(pointsAt) : nothing}
        <p class="prtc-lbl" role="status">${spokenLine(day)}</p>
      </div>
      <div class="of-day">
        ${pointsAt === "card" ? explanation(pointsAt) : nothing}
        ${outcome(day.cards, {
          show: () => cards(state),
          repeat: tryAgain(day.cards, () => openDay(day.daysAgo, day.way)),
          shape: "cards",
        })}
      </div>
      ${pointsAt ? html`<div class="walkthrough-bg" @click=${pointsAt === "end" ? nothing : goOn}></div>` : nothing}
    </div>
    ${panel(state)}`;
}

/** Until the day has come, its line only fills the place, and isn't read out. */
const spokenLine = (day: DayState) =>
  html`<span aria-hidden=${payloadOf(day.cards) ? nothing : "true"}>${lineOf(day)}</span>`;

/**
 * The list covers 0 and 1; from 2 on the lookup is undefined and the date serves as the name.
 */
const dayName = ({ daysAgo }: DayState): string => ["Today", "Yesterday"][daysAgo] ?? dateBefore(daysAgo);

function dayBar(day: DayState) {
  const { daysAgo, way, pointsAt } = day;
  // The heading is keyed by `daysAgo`, so another day gets a new element instead of changed text
  // in the old one. The small date is left out from two days ago on, since the name is then the
  // date already. A null for `goBack` or `goOn` marks the end of the days: the enrolment day, or
  // day 1, on one side and today on the other.
  return html`<div class="turn-bar" ?inert=${pointsAt !== null}>
    ${turnBar({
      what: "Day",
      turnedTo: way && dayName(day),
      heading: keyed(
        daysAgo,
        html`<h1 class=${way && `from-${way}`} tabindex="-1">
          <span id="dayLabel">${dayName(day)}</span>
          ${daysAgo < 2 ? html`<small class="ch-day-prev">${dateBefore(daysAgo)}</small>` : nothing}
        </h1>`,
      ),
      goBack: hasDayBefore(day) ? goToDayBefore : null,
      goOn: daysAgo > 0 ? goToNextDay : null,
    })}
  </div>`;
}

/** The star for the day's goal, golden once that is reached. */
function star({ cards, order, pointsAt }: DayState) {
  // The walkthrough shows the star golden while it points at it, whether or not the goal is
  // reached.
  const isGold = payloadOf(cards)?.reachedGoal || pointsAt === "star";
  // A day without cards and without a reached goal gets neither look.
  const look = isGold ? "yellow-star" : order.length > 0 ? "zero-state-star" : "";
  return html`<div class="ch-status ${look} ${pointsAt === "star" ? "walkthrough-target" : ""}">
    <svg viewBox="0 0 100 96" role="img" aria-label=${isGold ? "Goal reached" : "Goal not reached yet"}>
      ${starShape}
      ${isGold ? svg`<path class="smile" d="M41 52v1m18-1v1M41 61q9 9 18 0" />` : nothing}
    </svg>
  </div>`;
}

function cards({ day, student }: SummerState) {
  const { daysAgo, changing, pointsAt } = day;
  // Days before joining get a way to today in place of the list. Today is exempt, as the link
  // would lead to itself.
  if (daysAgo > 0 && isBeforeEnrolment(day)) {
    return html`<p id="practiceCardContainer" class="unregister-display">Go to ${dayLink(0, "today")} to start practicing.</p>`;
  }
  // Follows `order`, so each branch in it must have its practice in the payload.
  const found = cardsOf(day);
  const { finished, isAllFinished } = subjectsOf(day);
  // Blocks the whole list and not just the card that waits, so that nothing else can be started
  // until the new concept has come.
  const isInert = Boolean(changing || pointsAt);
  // `moveFinished` finds the cards as `li` directly under this id, and measures the same elements
  // before and after the new order is drawn. Keying them by branch lets each element move along
  // with its card. A sample card stands in when the walkthrough points at the cards of an empty
  // day. The button for subjects is only for members on today's page, and stays without cards if a
  // subject is finished.
  return html`<ul id="practiceCardContainer" class=${pointsAt === "card" ? "points-at-first" : ""} ?inert=${isInert}>
      ${repeat(
        found,
        ({ branch }) => branch,
        (card) => cardView(card, day, student !== ""),
      )}
      ${pointsAt === "card" && found.length === 0 ? sampleCard() : nothing}
    </ul>
    ${
      daysAgo === 0 && !student && (found.length > 0 || finished > 0)
        ? html`<p class="foot">
            <button type="button" id="add-remove-sbj" class="button dusty-grey" ?disabled=${isInert} @click=${openSubjects}>
              ${isAllFinished && !payloadOf(day.cards)?.reachedGoal ? "ADD SUBJECTS" : "ADD/REMOVE SUBJECTS"}
            </button>
          </p>`
        : nothing
    }`;
}
