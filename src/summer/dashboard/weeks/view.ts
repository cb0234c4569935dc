/*
 * Draws the WEEK and ALL parts of the dashboard from the same weeks state. Both pass through one
 * gate that deals with waiting, failure and an empty report, so the drawing functions below it can
 * rely on having at least one week. Rows and stars are shared between the two parts, while arrows,
 * streak and graph belong to WEEK alone. Taps go to the actions, which change the state that is
 * drawn here.
 */
import { columnOf, lineGraph } from "../../../components/line-graph";
import { nothingThere, outcome } from "../../../components/outcome";
import { html, keyed, nothing } from "../../../platform/markup";
import { starShape } from "../../pictures";
import { tryAgain } from "../../try-again";
import { swipes, turnBar } from "../turning";
import { loadWeeks, openMarked, showFigure, showWeek } from "./actions";
import {
  cheers,
  type DayMark,
  type Figure,
  figuresOf,
  inDays,
  labelOf,
  shownWeek,
  streakOf,
  type Week,
  type Weeks,
  type WeeksState,
  weekdays,
  weeksOf,
  weeksToCome,
} from "./state";
import "./weeks.css";

/** One week: its days, and a graph of what was practised on them. */
export const weekView = (state: WeeksState) =>
  html`<div id="weekViewContainer" class="weeks card">${whenThere(state, (weeks) => week(state, weeks))}</div>`;

/** All weeks so far, and those to come. */
export const allView = (state: WeeksState) =>
  html`<div id="allViewContainer" class="weeks card">${whenThere(state, all)}</div>`;

/**
 * `weeksOf` gives null for a report without a challenge or without any recorded day. That is no
 * failure, so it gets a message of its own instead of the offer to try again.
 */
function whenThere({ report }: WeeksState, show: (weeks: Weeks) => unknown) {
  return outcome(report, {
    repeat: tryAgain(report, loadWeeks),
    show(found) {
      const weeks = weeksOf(found);
      return weeks ? show(weeks) : nothingThere({ icon: "star", text: "There is nothing to show yet." });
    },
  });
}

/**
 * The arrows stop at the week of joining and at the present one: with `first` 2 and `last` 3, week
 * 2 has no way back and week 3 no way on. `way` is "" until the member turns, so nothing is
 * announced and no heading slides in on opening. A week without practised days since joining shows
 * the streak from the report and no graph.
 */
function week(state: WeeksState, weeks: Weeks) {
  const { first, last, daysStreak } = weeks;
  const week = shownWeek(state, weeks);
  const { number } = week;
  return html`<div class="smr-week-practice turn-bar">
      ${turnBar({
        what: "Week",
        turnedTo: state.way && labelOf(number, last),
        heading: keyed(
          number,
          html`<h3 id="weekLabel" class=${state.way && `from-${state.way}`}>${labelOf(number, last)}</h3>`,
        ),
        goBack: number > first ? () => showWeek(number - 1, "prev") : null,
        goOn: number < last ? () => showWeek(number + 1, "next") : null,
      })}
    </div>
    <div id="weekNavigation" class="turned-by-finger" @touchstart=${swipes} @touchend=${swipes}>
      ${header(week.marks)}
      <ul class="week-view-cont">${row(week, "week")}</ul>
      <p class="streak">
        Streak: <b class="streak-count">${inDays(week.days.length > 0 ? streakOf(week) : daysStreak)}</b>
      </p>
    </div>
    ${week.days.length > 0 ? graph(week, state.figure) : nothing}`;
}

/** The letters of the weekdays; those after today are pale. */
function header(marks: DayMark[] = []) {
  // This is -1 for a past week and for ALL, which passes no marks. The check `today >= 0` below is
  // needed because every place is greater than -1, and the whole header would turn pale.
  const today = marks.findIndex(({ isToday }) => isToday);
  const look = (place: number) =>
    place === today ? "curt-wk" : today >= 0 && place > today ? "to-come" : "";
  return html`<div class="weekdays" aria-hidden="true">
    ${weekdays.map((name, place) => html`<span class="day${place + 1} ${look(place)}">${name[0]}</span>`)}
  </div>`;
}

/**
 * `kind` keeps the ids apart, since on a wide screen the same week stands in both WEEK and ALL.
 */
function row({ number, marks }: Week, kind: "week" | "week_all") {
  const isPresent = marks.some(({ isToday }) => isToday);
  return html`<li id="${kind}_${number}" class="week-view ${isPresent ? "active-week" : ""}" aria-label="Week ${number}">
    ${marks.map(marker)}
  </li>`;
}

function marker({ day, hadCards, isReached, isToday }: DayMark, place: number) {
  const star = html`<svg viewBox="0 0 100 96" aria-hidden="true">${starShape}</svg>`;
  // A day to come is a plain star, not a button, so it can't be opened.
  if (day === null) return html`<span class="atmpt-ntn day_${place + 1} not-atmp">${star}</span>`;
  const looks = [hadCards && "added", isReached && "attempted", isToday && "current"]
    .filter(Boolean)
    .join(" ");
  // The star itself is hidden from screen readers, so this name has to carry both the day and
  // whether the goal was reached.
  const name = `${isToday ? "Today" : weekdays[place]}, ${isReached ? "goal reached" : "goal not reached"}`;
  return html`<button
    type="button"
    class="atmpt-ntn day_${place + 1} day_num_${day} ${looks}"
    data-dayhandle=${day}
    aria-label=${name}
    @click=${() => openMarked(day)}
  >
    ${star}
  </button>`;
}

const figureNames = { score: "CORRECT (answers)", time: "TIME SPENT (mins)" };

function graph(week: Week, figure: Figure) {
  // Null marks a day without a record. It counts as 0 for the scale, but gets neither a point nor
  // a spoken value.
  const figures = figuresOf(week, figure);
  // The scale has seven steps, each as high as the largest value asks for.
  const step = Math.max(1, Math.ceil(Math.max(...figures.map((value) => value ?? 0)) / 7));
  // In percent of the graph's height. If the largest value is 15, `step` is 3 and the top of the
  // scale 21, so 15 stands at about 71%. As `step` is at least 1, a week of zeros doesn't divide
  // by zero.
  const heightOf = (value: number) => (100 * value) / (7 * step);
  // The graph is announced as one picture, so its label lists the values, such as "Monday: 9,
  // Tuesday: 0".
  const spoken = figures.flatMap((value, place) => (value === null ? [] : `${weekdays[place]}: ${value}`));
  const choice = (id: string, name: Figure) =>
    html`<button type="button" id=${id} class=${name} aria-pressed=${name === figure} @click=${() => showFigure(name)}>
      ${figureNames[name]}
    </button>`;
  return html`<div class="graph-view ${figure}">
    <div id="week-view-graph" role="img" aria-label="${figureNames[figure]}: ${spoken.join(", ")}">
      ${keyed(
        `${week.number} ${figure}`,
        lineGraph(
          {
            heights: figures.map((value) => (value === null ? null : heightOf(value))),
            scale: Array.from({ length: 8 }, (_, place) => (7 - place) * step),
          },
          figures.map((value, place) => {
            const x = `--x: ${columnOf(place, 7)}%`;
            return html`${value === null ? nothing : html`<i class="point" style="${x}; --y: ${heightOf(value)}%"></i>`}
              <span class="number" style=${x}>${weekdays[place]![0]}</span>`;
          }),
        ),
      )}
    </div>
    <div class="legend" role="group" aria-label="Graph">
      ${choice("correct-answer-info", "score")} ${choice("timespent-info", "time")}
    </div>
  </div>`;
}

/**
 * In week 3, this lists weeks 1 to 3 from the report and 4 to 8 as empty rows, followed by the
 * third cheer.
 */
function all(weeks: Weeks) {
  const toCome: DayMark = { day: null, hadCards: false, isReached: false, isToday: false };
  // All marks are days to come, so these rows have stars but no buttons.
  const empty = (number: number): Week => ({ number, marks: weekdays.map(() => toCome), days: [] });
  return html`${header()}
    <ul class="all-view-cont">
      ${[...weeks.weeks, ...weeksToCome(weeks).map(empty)].map((week) => row(week, "week_all"))}
    </ul>
    <p id="remainingWeekMessage">${cheers[weeks.last - 1]}</p>`;
}
