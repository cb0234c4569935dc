import type { Test } from "../assessment/records";
import { scoreRing } from "../components/ring";
import { html } from "../platform/markup";
import { type Goal, goalOf } from "./facts";
import type { DetailsState } from "./state";

/** What an adaptive practice asks for, how long it takes, and how far the learner has come. */
export function goalPanel(test: Test, { place }: DetailsState) {
  const goal = goalOf(test);
  if (place.isTeachers)
    return [
      goalText(
        "for-teacher-msg",
        "Students will need to get",
        test.goal ?? goal.answers,
        "correct answers to complete their practice goal.",
      ),
      time(goal),
    ];
  return html`${way(goal)}
    ${goal.reached === null ? [goalText("prc-msg", "Get", goal.answers, "correct answers to complete your practice goal"), time(goal)] : reached(goal)}`;
}

const goalText = (name: string, before: string, answers: number, after: string) =>
  html`<p class="goal ${name}">${before} <b>${answers}</b> ${after}</p>`;

/** A place for each right answer, to be filled. */
const way = ({ answers, reached }: Goal) =>
  html`<div class="way" aria-hidden="true">
    ${Array.from({ length: answers }, (_, place) => html`<i class=${place < (reached ?? 0) ? "done" : ""}></i>`)}
  </div>`;

const time = ({ minutes }: Goal) =>
  html`<p class="time">
    <span class="icon icon-clock"></span> <span>ESTIMATED TIME TO COMPLETE</span> <b>${minutes} ${minutes === 1 ? "min" : "mins"}</b>
  </p>`;

function reached({ answers, reached }: Goal) {
  const missing = Math.max(0, answers - (reached ?? 0));
  return html`<div class="reached">
    ${scoreRing(Math.round(((reached ?? 0) / answers) * 100))}
    <p><span>YOUR PRACTICE GOAL</span><b>${missing === 0 ? "Completed!" : `Get ${missing} more correct`}</b></p>
  </div>`;
}
