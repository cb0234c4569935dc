/*
 * Renders the goal of a practice in one of three forms. Teachers read what students must reach;
 * learners see a row of places, then either the goal with its estimated time or their progress.
 * The numbers come from `goalOf`, except that a goal set on the test goes first for teachers.
 */
import type { Test } from "../assessment/records";
import { scoreRing } from "../components/ring";
import { html } from "../platform/markup";
import { type Goal, goalOf } from "./goal";
import type { DetailsState } from "./state";

/** What an adaptive practice asks for, how long it takes, and how far the learner has come. */
export function goalPanel(test: Test, { place }: DetailsState) {
  const goal = goalOf(test);
  if (place.isTeachers) {
    const answers = test.goal ?? goal.answers;
    return html`<p class="goal for-teacher-msg">
        Students will need to get <b>${answers}</b> correct answers to complete their practice goal.
      </p>
      ${time(goal)}`;
  }
  // Null, not zero, selects the prompt: with 0 reached, the learner sees a ring at 0 percent.
  return html`<h2>Get in the game.</h2>
    ${way(goal)}
    ${
      goal.reached === null
        ? html`<p class="goal prc-msg">Get <b>${goal.answers}</b> correct answers to complete your practice goal</p>
            ${time(goal)}`
        : reached(goal)
    }`;
}

/** A place for each right answer that the goal asks for; those reached are filled. */
const way = ({ answers, reached }: Goal) =>
  html`<div class="way" aria-hidden="true">
    ${Array.from({ length: answers }, (_, place) => html`<i class=${place < (reached ?? 0) ? "done" : ""}></i>`)}
  </div>`;

const time = ({ minutes }: Goal) =>
  html`<p class="time">
    <span class="badge-icon"><span class="icon icon-clock"></span></span>
    <span class="label">ESTIMATED TIME TO COMPLETE</span>
    <b>${minutes} ${minutes === 1 ? "min" : "mins"}</b>
  </p>`;

function reached({ answers, reached }: Goal) {
  // With 7 of 10 reached, 3 are missing and the ring gets 70; with 12 of 10, the floor of zero
  // keeps "Completed!".
  const missing = Math.max(0, answers - (reached ?? 0));
  return html`<div class="reached">
    ${scoreRing(Math.round(((reached ?? 0) / answers) * 100))}
    <p>
      <span class="label">YOUR PRACTICE GOAL</span>
      <b>${missing === 0 ? "Completed!" : `Get ${missing} more correct`}</b>
    </p>
  </div>`;
}
