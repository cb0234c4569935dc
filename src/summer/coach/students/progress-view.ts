import { scoreRing } from "../../../components/ring";
import { html } from "../../../platform/markup";
import { weekdays } from "../../dashboard/weeks/state";
import { starShape } from "../../pictures";
import { showSubjects } from "./actions";
import type { Progress, StudentCard } from "./state";

export function today(student: StudentCard, progress: Progress) {
  const { week } = progress;
  return html`<div class="progress">
    <section>
      <h3>Today</h3>
      ${subjects(student, progress, "Student has not started practice yet!")}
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

export function summer(student: StudentCard, progress: Progress) {
  const { days } = progress;
  return html`<div class="progress">
    <section>
      <h3>overall</h3>
      <p>Practiced a total of <b>${days.practised}</b> days and hit daily goals <b>${days.reached}</b> times.</p>
    </section>
    <section>
      <h3>Subjects</h3>
      ${subjects(student, progress, "No Progress Available")}
    </section>
  </div>`;
}

const mark = (day: Progress["week"][number] | undefined) =>
  day ? star(day === "attempted", day === "attempted" ? "goal reached" : "goal not reached") : html`<i></i>`;

export const star = (isGold: boolean, label: string) =>
  html`<svg class="star ${isGold ? "reachedGoal-state-star" : "zero-state-star"}" viewBox="0 0 100 96" role="img" aria-label=${label}>
    ${starShape}
  </svg>`;

/** How many subjects each card has room for. The others show when they are asked for. */
const room = 4;

function subjects({ id, showsAll }: StudentCard, { rings }: Progress, none: string) {
  const shown = showsAll || rings.length <= room ? rings : rings.slice(0, room - 1);
  const cells = shown.map(
    ({ subject, percent }) =>
      html`${scoreRing(percent, { label: `${percent} %` })} <span dir="auto">${subject}</span>`,
  );
  if (rings.length === 0) cells.push(html`<span class="soft">${none}</span>`);
  if (rings.length > shown.length) {
    cells.push(
      html`<button type="button" class="link-button" @click=${showAll}>
        ${rings.length - shown.length} more <span class="unseen">subjects</span>
      </button>`,
    );
  }
  function showAll({ currentTarget }: Event): void {
    // The button goes; whoever pressed it by key stays at the list.
    (currentTarget as Element).closest("ul")?.focus({ preventScroll: true });
    showSubjects(id);
  }
  const free = Array.from({ length: Math.max(0, room - cells.length) });
  return html`<ul class="activeness-report" tabindex="-1">
    ${cells.map((cell) => html`<li class="goal-container">${cell}</li>`)}
    ${free.map(() => html`<li class="goal-container" aria-hidden="true"></li>`)}
  </ul>`;
}
