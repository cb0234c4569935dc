import { html, nothing, svg } from "../../platform/markup";
import { reviewFrame } from "../page/review-frame";
import { pageClasses } from "../screen/state";
import type { PlayerState } from "../state";
import type { CheckpointsState } from "./state";
import { closeReview, leaveReview } from "./taken";
import "./checkpoints.css";

export function gatePages(state: PlayerState) {
  const { review, taken } = state.checkpoints;
  return html`${reviewFrame(review, closeReview)}
    <div id="submittingSpacedPractice" class="player-loader ${pageClasses(state, "submittingSpacedPractice")}" role="status">
      <span class="loader"></span>
      <p>submitting review</p>
    </div>
    <div
      id="spacedPracticeCompletionPage"
      class=${pageClasses(state, "spacedPracticeCompletionPage")}
      @click=${leaveReview}
    >
      ${taken ? completion(taken) : nothing}
    </div>`;
}

function completion({ testScore, schedule }: NonNullable<CheckpointsState["taken"]>) {
  const { answerHistory, nextTime } = schedule ?? {};
  return html`<h1>Ahhhhmazing! You are good at this concept.</h1>
    ${testScore ? html`<p>You made <b>${testScore.score}</b> out of <b>${testScore.questionsCount}</b> correct! Keep going</p>` : nothing}
    ${answerHistory?.length ? history(answerHistory) : nothing}
    ${nextTime ? html`<p>Your next review on this concept will be on <b>${new Date(nextTime).toDateString()}</b></p>` : nothing}
    <button type="button" class="button">Exit</button>`;
}

/** How many right answers a review can have. */
const MOST = 3;

/** A line over all reviews so far, with a point for each. */
function history(reviews: { q: number; time: string }[]) {
  const column = (place: number) => ((place + 0.5) / reviews.length) * 100;
  const height = (right: number) => (Math.min(MOST, right) / MOST) * 100;
  const line = reviews.map(({ q }, place) => `${column(place)},${100 - height(q)}`).join(" ");
  const monthAndDay = (time: string) =>
    new Date(time).toLocaleDateString("en-US", { month: "short", day: "numeric", year: "numeric" });
  return html`<p>Check the graph below to see how your brain recaped this concept over the days</p>
    <div id="canvasWidthAdjuster" class=${reviews.length < MOST ? "narrow" : ""}>
      <div id="attemptHistoryChart" role="list" aria-label="Your reviews">
        <svg viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden="true">${svg`<polyline points=${line} />`}</svg>
        ${reviews.map(
          ({ q, time }, place) =>
            html`<span role="listitem" style="--x: ${column(place)}%; --y: ${height(q)}%" title="${monthAndDay(time)}, score = ${q}">
              <span class="unseen">${monthAndDay(time)}, score = ${q}</span>
            </span>`,
        )}
      </div>
    </div>`;
}
