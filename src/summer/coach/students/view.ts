import { outcome } from "../../../components/outcome";
import { scoreRing } from "../../../components/ring";
import { html, nothing } from "../../../platform/markup";
import { repeat } from "../../../platform/repeat";
import { weekdays } from "../../dashboard/weeks/state";
import { starShape } from "../../pictures";
import type { CoachState } from "../state";
import { loadReport, openOwnSummer, openStudent } from "./actions";
import { messageView } from "./message-view";
import type { Progress, StudentCard } from "./state";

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
    <ul class="dashboard-tiles ${isOver ? "" : "during-summer"}">
      ${repeat(
        students,
        ({ id }) => id,
        (student) => html`<li class="card">${cardOf(student, isOver)}</li>`,
      )}
    </ul>
  </div>`;
}

const cardOf = (student: StudentCard, isOver: boolean) =>
  outcome(student.report, {
    show: (progress) => [
      html`<h2 class="student-name" dir="auto">${progress.name}</h2>`,
      isOver ? summer(progress) : today(progress),
      isOver ? nothing : messageView(student, progress.firstName),
      !isOver && progress.rings.length === 0
        ? nothing
        : html`<button type="button" class="link-button view-student-report" @click=${() => openStudent(student.id)}>
            View <bdi>${progress.firstName}</bdi>'s ${isOver ? "final report" : "dashboard"}
          </button>`,
    ],
    repeat: () => loadReport(student.id),
    awaited: "one moment",
  });

function today({ hasStar, rings, week }: Progress) {
  return html`<div class="progress">
    <section>
      <h3>Today</h3>
      <div class="of-today">
        ${star(hasStar, hasStar ? "Goal reached" : "Goal not reached yet")}
        ${subjects(rings, "Student has not started practice yet!")}
      </div>
    </section>
    <section>
      <h3>This Week</h3>
      <ol class="week">
        ${weekdays.map((name, place) => {
          const isToday = place === week.length - 1;
          return html`<li class="${isToday ? "curt-wk" : ""} ${place >= week.length ? "to-come" : ""}">
            <span aria-hidden="true">${name[0]}</span>
            <span class="unseen">${name}${isToday ? ", today" : ""}:</span>
            ${mark(week[place])}
          </li>`;
        })}
      </ol>
    </section>
  </div>`;
}

function summer({ hasStar, rings, days }: Progress) {
  return html`<div class="progress">
    <section>
      <h3>overall</h3>
      <div class="of-today">
        ${star(hasStar, hasStar ? "Goal reached" : "No goal reached")}
        <p>Practiced a total of <b>${days.practised}</b> days and hit daily goals <b>${days.reached}</b> times.</p>
      </div>
    </section>
    <section>
      <h3>Subjects</h3>
      ${subjects(rings, "No Progress Available")}
    </section>
  </div>`;
}

const mark = (day: Progress["week"][number] | undefined) =>
  day ? star(day === "attempted", day === "attempted" ? "goal reached" : "goal not reached") : html`<i></i>`;

const star = (isGold: boolean, label: string) =>
  html`<svg class="star ${isGold ? "reachedGoal-state-star" : "zero-state-star"}" viewBox="0 0 100 96" role="img" aria-label=${label}>
    ${starShape}
  </svg>`;

const subjects = (rings: Progress["rings"], none: string) =>
  rings.length === 0
    ? html`<p class="soft">${none}</p>`
    : html`<ul class="activeness-report">
        ${rings.map(
          ({ subject, percent }) =>
            html`<li class="goal-container">${scoreRing(percent, { label: `${percent} %` })} <span dir="auto">${subject}</span></li>`,
        )}
      </ul>`;
