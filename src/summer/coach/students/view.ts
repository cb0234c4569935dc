import { outcome, payloadOf } from "../../../components/outcome";
import { html, nothing } from "../../../platform/markup";
import { repeat } from "../../../platform/repeat";
import type { CoachState } from "../state";
import { loadReport, openOwnSummer, openStudent } from "./actions";
import { messageView } from "./message-view";
import { star, summer, today } from "./progress-view";
import { type StudentCard, unknownProgress } from "./state";

export function studentsView({ students, isOver, member }: CoachState) {
  return html`<div id="coach-dashboard-main">
    <div class="coach-dashboard-header">
      <h1 tabindex="-1">Zembra Korvella Coach Dashboard${isOver ? " - Final Report" : ""}</h1>
      ${
        member?.summerChallenge?.enroll
          ? html`<button type="button" class="link-button student-dashboard-link" @click=${openOwnSummer}>
              ${isOver ? "Go to your final report" : "Go to student dashboard"}
            </button>`
          : nothing
      }
    </div>
    <ul class="dashboard-tiles">
      ${repeat(
        students,
        ({ id }) => id,
        (student) => html`<li class="card">${cardOf(student, isOver)}</li>`,
      )}
    </ul>
  </div>`;
}

/** Until the report is there, the card is as high as with it, so that nothing below moves when it comes. */
function cardOf(student: StudentCard, isOver: boolean) {
  const known = payloadOf(student.report);
  const progress = known ?? unknownProgress;
  const { name, firstName, hasStar, rings, takesPart } = progress;
  const hasNothing = !takesPart || (!isOver && rings.length === 0);
  return [
    html`<div class="about-student ${known ? "" : "not-yet"}">
      <div class="student-head">
        ${star(hasStar, hasStar ? "Goal reached" : isOver ? "No goal reached" : "Goal not reached yet")}
        <h2 class="student-name" dir="auto">${name}</h2>
      </div>
      ${isOver ? summer(student, progress) : [today(student, progress), messageView(student, firstName)]}
      <button
        type="button"
        class="link-button view-student-report ${hasNothing ? "not-yet" : ""}"
        @click=${() => openStudent(student.id)}
      >
        View <bdi>${firstName}</bdi>'s ${isOver ? "final report" : "dashboard"}
      </button>
    </div>`,
    outcome(student.report, {
      show: () => nothing,
      repeat: () => loadReport(student.id),
      awaited: "one moment",
    }),
  ];
}
