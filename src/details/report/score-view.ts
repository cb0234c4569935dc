import { scoreRing } from "../../components/ring";
import { html, nothing } from "../../platform/markup";
import { shortTitle } from "../../runtime/page-name";
import { gradeOf } from "../../runtime/score-band";
import { titleOf } from "../shared/facts";
import { encouraging, glad } from "./pictures";
import { percentOf, type ReportState, testOf } from "./state";
import "./score.css";

/** The score, with a person in its ring who is glad or encourages. */
export function scoreView(state: ReportState) {
  const percent = percentOf(state);
  return html`<div id=${state.isAdaptive ? "practiceScoreReport" : "pieContainer"} class="score">
    ${scoreRing(percent, { label: gradeOf(percent) === "poor" ? encouraging : glad, classes: "pie-container" })}
    <b class="percent">${Math.round(percent)}%</b>
    <div class="told">
      <h1>${praise(percent, state.isAdaptive)}</h1>
      <p id="testTitle" dir="auto">${shortTitle(titleOf(testOf(state)))}</p>
      ${state.isAdaptive ? goal(state) : rightAnswers(state)}
    </div>
  </div>`;
}

function praise(percent: number, isAdaptive: boolean): string {
  if (percent >= 100) return isAdaptive ? "You reached your goal!" : "All right!";
  const grade = gradeOf(percent);
  if (grade !== "poor") return grade === "good" ? "Great job!" : "Well done!";
  return percent > 0 ? "Good start. Keep going!" : "Every try helps. Keep going!";
}

function goal({ testScore }: ReportState) {
  const { correctAnswers = 0, goal } = testScore.pointsAndAwards ?? {};
  if (!goal) return nothing;
  return html`<p class="result">
    <span class="label">YOUR PRACTICE GOAL</span>
    <span><b>${correctAnswers}</b> of ${goal} correct answers</span>
  </p>`;
}

const rightAnswers = ({ testScore: { score = 0, questionsCount = 0 } }: ReportState) =>
  html`<p class="result"><span><b>${score}</b> of ${questionsCount} right</span></p>`;
