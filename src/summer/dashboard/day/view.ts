import { dialog } from "../../../components/dialog";
import { outcome, payloadOf } from "../../../components/outcome";
import { filledBy, html, nothing, repeat, svg } from "../../../platform/markup";
import { hearSwipes } from "../../../platform/swipe";
import { showRecommended } from "../../../resources/panel";
import { showUnits } from "../../concept-choice/actions";
import { conceptChoice } from "../../concept-choice/view";
import { openSubjects } from "../../onboarding/open";
import type { SummerState } from "../../state";
import { changeConcept, closePanel, goToDayBefore, goToNextDay, hasPanel, openDay } from "./actions";
import { cardView } from "./card-view";
import { type Card, goal } from "./cards";
import { dayLink, isBeforeEnrolment, lineOf } from "./line-view";
import { cardsOf, type DayState, dateBefore, hasDayBefore, subjectsOf } from "./state";
import { finish, goOn, replay } from "./walkthrough";
import "./day.css";

export function dayView(state: SummerState) {
  const { day } = state;
  const { pointsAt } = day;
  return html`<div id="dayViewContainer" class="day">
      <div id="smrChallengeSwipe" class="sky" @touchstart=${swipes} @touchend=${swipes} @turn=${turn}>
        ${dayBar(day)} ${star(day)}
        ${pointsAt === "star" || pointsAt === "end" ? explanation(pointsAt) : nothing}
        <p class="prtc-lbl" role="status">${lineOf(day)}</p>
      </div>
      <div class="of-day">
        ${pointsAt === "card" ? explanation(pointsAt) : nothing}
        ${outcome(day.cards, { show: () => cards(day), repeat: () => openDay(day.daysAgo, day.way), shape: "cards" })}
      </div>
      ${pointsAt ? html`<div class="walkthrough-bg" @click=${pointsAt === "end" ? nothing : goOn}></div>` : nothing}
    </div>
    ${panel(state)}`;
}

const swipes = hearSwipes((direction, { currentTarget }) =>
  currentTarget?.dispatchEvent(new CustomEvent("turn", { detail: direction })),
);

/** A finger turns the days as it turns pages. */
function turn({ detail, currentTarget }: CustomEvent<string>): void {
  const arrow = { right: "#prevDay", left: "#nextDay" }[detail];
  if (arrow) (currentTarget as Element).querySelector<HTMLElement>(arrow)?.click();
}

function dayBar(day: DayState) {
  const { daysAgo, way, pointsAt } = day;
  const date = dateBefore(daysAgo);
  const arrow = (id: string, label: string, isOn: boolean, go: () => void) =>
    html`<button type="button" id=${id} class="icon-button ${isOn ? "" : "disable-arw"}" aria-label=${label} ?disabled=${!isOn} @click=${go}>
      <span class="icon icon-next"></span>
    </button>`;
  return html`<div class="day-bar" ?inert=${pointsAt !== null}>
    ${arrow("prevDay", "Previous day", hasDayBefore(day), goToDayBefore)}
    ${repeat(
      [daysAgo],
      (shown) => shown,
      () => html`<h1 class=${way && `from-${way}`}>
        <span id="dayLabel">${["Today", "Yesterday"][daysAgo] ?? date}</span>
        ${daysAgo < 2 ? html`<small class="ch-day-prev">${date}</small>` : nothing}
      </h1>`,
    )}
    ${arrow("nextDay", "Next day", daysAgo > 0, goToNextDay)}
  </div>`;
}

/** Turns golden with the day's goal. */
function star({ cards, order, pointsAt }: DayState) {
  const isGold = payloadOf(cards)?.reachedGoal || pointsAt === "star";
  const look = isGold ? "yellow-star" : order.length > 0 ? "zero-state-star" : "";
  return html`<div class="ch-status ${look} ${pointsAt === "star" ? "walkthrough-target" : ""}">
    <svg viewBox="0 0 100 96" role="img" aria-label=${isGold ? "Goal reached" : "Goal not reached yet"}>
      ${svg`<path d="M50 9 62 34a4 4 0 0 0 3 2l27 4-20 19a4 4 0 0 0-1 4l5 27-24-13a4 4 0 0 0-4 0L24 90l5-27a4 4 0 0 0-1-4L8 40l27-4a4 4 0 0 0 3-2z" />`}
      ${isGold ? svg`<path class="smile" d="M41 52v1m18-1v1M41 61q9 9 18 0" />` : nothing}
    </svg>
  </div>`;
}

function cards(day: DayState) {
  const { daysAgo, changing, pointsAt } = day;
  if (daysAgo > 0 && isBeforeEnrolment(day)) {
    return html`<p id="practiceCardContainer" class="unregister-display">Go to ${dayLink(0, "today")} to start practicing.</p>`;
  }
  const found = cardsOf(day);
  const { finished, isAllFinished } = subjectsOf(day);
  const isInert = Boolean(changing || pointsAt);
  return html`<ul id="practiceCardContainer" class=${pointsAt === "card" ? "points-at-first" : ""} ?inert=${isInert}>
      ${repeat(
        found,
        ({ branch }) => branch,
        (card) => cardView(card, day),
      )}
      ${pointsAt === "card" && found.length === 0 ? sampleCard : nothing}
    </ul>
    ${
      daysAgo === 0 && (found.length > 0 || finished > 0)
        ? html`<p class="foot">
            <button type="button" id="add-remove-sbj" class="button dusty-grey" ?disabled=${isInert} @click=${openSubjects}>
              ${isAllFinished && !payloadOf(day.cards)?.reachedGoal ? "ADD SUBJECTS" : "ADD/REMOVE SUBJECTS"}
            </button>
          </p>`
        : nothing
    }`;
}

/** The walkthrough has something to point at, also when every chosen subject is finished. */
const sampleCard = html`<li class="smr-ch-cont card" data-subject="MAT.ALG">
  <div class="about">
    <span class="subject-picture"></span>
    <h2><small>Algebra</small> <span>Equations that Describe Patterns</span></h2>
  </div>
  <span class="button wide">Start Practicing</span>
</li>`;

function explanation(pointsAt: NonNullable<DayState["pointsAt"]>) {
  const next = html`<button type="button" class="button small walkthrough-next" @click=${goOn}>Next</button>`;
  const contents = {
    star: html`<p>Practice every day to keep your brain active<br />and happy this summer.</p>
      ${next}`,
    card: html`<p>Every day, you'll get a concept per subject.<br />Your goal is to get ${goal()} correct.</p>
      ${next}`,
    end: html`<button type="button" id="restartTutorial" class="button small dusty-grey restart-tutor" @click=${replay}>
        Replay tutorial
      </button>
      <button type="button" id="finishWalkthrough" class="button small finish-walkthr" @click=${finish}>
        Okay, got it!
      </button>`,
  };
  return html`<div class="walkthrough-msg for-${pointsAt}" role="status">${contents[pointsAt]}</div>`;
}

function panel(state: SummerState) {
  const { studied } = state.day;
  const { choice, isWide } = state;
  const isOnConcepts = !isWide && choice?.pane === "concepts";
  const back = html`<button type="button" class="js-back-button link-button" @click=${showUnits}>
    <span class="icon icon-back"></span><span class="back-label">Units</span>
  </button>`;
  const title = studied ? "Recommended Resources" : `Pick a ${choice?.pane === "units" ? "Unit" : "Concept"}`;
  const content = html`<header class="practice-app-modal-header">
      ${isOnConcepts ? back : nothing}
      <h2 class="header-title">${title}</h2>
      <button type="button" class="icon-button js-close-modal" title="Close" aria-label="Close" data-way-back @click=${closePanel}>
        <span class="icon icon-close"></span>
      </button>
    </header>
    <div class="modal-content" data-subject=${studied?.branch ?? choice?.branch ?? nothing}>
      ${studied ? html`<div id="pauseModality" ${filledBy((place) => recommend(place, studied), studied)}></div>` : nothing}
      ${choice ? conceptChoice(choice, isWide, (encodedID) => changeConcept(choice.branch, encodedID)) : nothing}
    </div>`;
  const isOpen = hasPanel(state);
  return dialog("davidivedar_modal", isOpen ? "davidivedar_modal" : null, isOpen ? content : nothing, {
    size: "large",
    classes: `summer-panel ${choice ? "has-lists" : ""}`,
  });
}

const recommend = (place: HTMLElement, { practice }: Card) =>
  showRecommended(place, {
    encodedID: practice.encodedIDs![0]!,
    instanceID: practice._id,
    scoreLevel: 0,
    isPause: true,
  });
