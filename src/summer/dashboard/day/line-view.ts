/*
 * Chooses the sentence above the cards from the state of the day, and splits first between today
 * and past days. In both branches the checks run from the special case to the general one and the
 * first match is returned. The results are strings or markup, some with a button that opens
 * another day.
 */
import { payloadOf } from "../../../components/outcome";
import { html } from "../../../platform/markup";
import { openDay } from "./actions";
import { cardsOf, type DayState, dateBefore, subjectsOf } from "./state";

/** What is said to the member about the day on show. */
export function lineOf(day: DayState): unknown {
  const found = payloadOf(day.cards);
  if (!found) return "Practice any concept";
  return day.daysAgo === 0 ? lineOfToday(day, found.reachedGoal) : lineOfPastDay(day, found.reachedGoal);
}

const won = html`Winning. Smart. Amazing. That's you!<br />Goal completed!`;

function lineOfToday(day: DayState, isGoalReached = false): unknown {
  const { names, finished, isAllFinished } = subjectsOf(day);
  if (day.order.length === 0) {
    return finished > 0
      ? `You have practiced all concepts from ${finished} of your subjects. That's awesome!`
      : "Student has no progress for this day.";
  }
  // A member who has finished some subjects but begun none of today's cards falls through to the
  // encouragement below.
  if (finished > 0 && !isGoalReached) {
    if (isAllFinished)
      return `Congratulations on finishing all the concepts in ${names.join(", ")}! Keep your brain active and add more subjects.`;
    if (cardsOf(day).some(({ percent }) => percent !== null))
      return html`You are on your way! Just few more<br />questions to reach your goal.`;
  }
  // The encouragement belongs to the day that the dashboard opened with. After turning away and
  // back to today, `way` is set and the plainer lines are used.
  if (day.way === "") return day.encouragement;
  return isGoalReached ? won : "Practice any concept.";
}

function lineOfPastDay(day: DayState, isGoalReached = false): unknown {
  const { daysAgo, today, enrolledDay, order } = day;
  if (isGoalReached) return won;
  // Has to come before the check for an empty day, or days before joining would be called missed.
  if (isBeforeEnrolment(day)) {
    // With today 12 and enrolment on day 5 this is 7, so the link opens the day of joining.
    const daysSince = today - enrolledDay;
    return html`Your daily recommendations started on<br />${dayLink(daysSince, dateBefore(daysSince))} when you joined Zembra Korvella.`;
  }
  if (order.length === 0) {
    return html`You miss every shot you don't take.<br />Don't miss this one, practice ${dayLink(0, "today")}.`;
  }
  return daysAgo === 1
    ? "Answer yesterday's questions to increase your performance this week!"
    : "Answer questions from past days to increase your overall performance.";
}

/**
 * The day of enrolment itself doesn't count as before: on day 12, 7 days ago is day 5, and 5 > 5
 * is false.
 */
export const isBeforeEnrolment = ({ today, daysAgo, enrolledDay }: DayState): boolean =>
  enrolledDay > today - daysAgo;

export const dayLink = (daysAgo: number, text: string) =>
  html`<button type="button" class="link-button day-display" @click=${() => openDay(daysAgo, "next")}>${text}</button>`;
