import { outcome } from "../../components/outcome";
import type { AssignedConcept, Assignment } from "../../content/assignments";
import { authored, html } from "../../platform/markup";
import { markDone, openBrowser, openStudy } from "./actions";
import { check } from "./assignment-view";
import { isDone, titleOf } from "./parts";
import type { AssignmentsState } from "./state";
import type { Way } from "./ways";

/** A concept without a practice: its learner chooses how to learn it, and says when it is done. */
export function studyView(
  { study, isBusy, trouble }: AssignmentsState,
  assignment: Assignment,
  part: AssignedConcept,
) {
  const way = ({ kind, icon, count, address }: Way) =>
    html`<button type="button" class="button morvelle" @click=${() => openBrowser(address)}>
      <span class="icon ${icon}"></span>${authored(kind)}(${count})
    </button>`;
  return html`<article class="study" aria-busy=${isBusy}>
    <h1 tabindex="-1" dir="auto">${titleOf(part)}</h1>
    <p>Pick your way to learn:</p>
    ${outcome(study!.ways, {
      show: (ways) => html`<div class="buttons">${ways.map(way)}</div>`,
      repeat: () => openStudy(assignment, part),
    })}
    <button
      type="button"
      class="card mark"
      @click=${() => markDone(part)}
    >
      ${check(isDone(part))}
      <span><b>Done studying?</b><br />Mark this concept as completed</span>
    </button>
    <p role="alert" class="trouble">${trouble}</p>
  </article>`;
}
