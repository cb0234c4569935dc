import { html, nothing } from "../../../platform/markup";
import { titleOf } from "../../shared/facts";
import { figures } from "../figures-view";
import { encouraging, glad } from "../pictures";
import { type ReportState, testOf } from "../state";
import { goToDashboard, reviewAnswers } from "./actions";
import { isGoalReached } from "./state";

/** A report from the summer challenge, which has its own goal and its own ways on. */
export function summerSummary(state: ReportState) {
  const { testScore, member, isNarrow } = state;
  const isReached = isGoalReached(testScore, assessment_configs.korvella.goal_per_concept);
  const name = testScore.student?.firstName ?? member?.firstName ?? "";
  return html`<section class="summary summer">
    <div class="how">
      <div class="score">
        <div class="friend">${isReached ? glad : encouraging}</div>
        <div class="told">
          <h1 class="sc-name-header">${isReached ? "Good job" : "A for effort"}${name && `, ${name}`}!</h1>
          <p>Let's review what you accomplished:</p>
          <b class="sc-concept-name" dir="auto">${titleOf(testOf(state)).replace("Practice", "")}</b>
        </div>
      </div>
    </div>
    <div class="then">
      ${figures(state)}
      <div class="ways">
        <button type="button" id="goBackToDashBoard" class="button wide" @click=${goToDashboard}>
          Go back to my dashboard
        </button>
        ${
          isNarrow
            ? html`<button type="button" id="reviewMyAnswer" class="button wide morvelle" @click=${reviewAnswers}>
                Review my answers
              </button>`
            : nothing
        }
      </div>
    </div>
  </section>`;
}
