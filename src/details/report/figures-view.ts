import { policyValue } from "../../attempt/policies";
import { payloadOf } from "../../components/outcome";
import { html, nothing } from "../../platform/markup";
import { isRight } from "../../questions/again/answered";
import { openTip } from "./actions";
import { answersOf } from "./answers/state";
import { skillColor, skillLevel, timeSpent } from "./figures";
import type { ReportState } from "./state";

/** The attempt in numbers. Those of an adaptive practice roll up one after the other. */
export function figures(state: ReportState) {
  const { testScore, isAdaptive } = state;
  const { activityTopStreak, topStreak = 0, activityDuration, duration } = testScore;
  const streak = isAdaptive ? (activityTopStreak ?? topStreak) : topStreak;
  const time = timeSpent(activityDuration || duration);
  return html`<dl id="testDetailContainer" class="figures">
    ${
      isAdaptive
        ? figure(
            "correct",
            rolling(testScore.pointsAndAwards?.correctAnswers ?? answersOf(testScore).filter(isRight).length),
          )
        : figure("skipped", testScore.skipped ?? 0)
    }
    ${figure("best streak", html`${isAdaptive ? rolling(streak) : streak}x`)}
    ${figure("time spent", html`${isAdaptive ? rolling(time.value) : time.value} <small>${time.unit}</small>`)}
    ${isAdaptive ? skill(state) : challengeMode(state)}
  </dl>`;
}

const figure = (label: string, value: unknown) => html`<div><dt>${label}</dt><dd>${value}</dd></div>`;

/** Counts up to the number. Its decimals don't change meanwhile. */
function rolling(value: number) {
  const whole = Math.trunc(value);
  const decimals = String(value).slice(String(whole).length);
  return html`<span class="unseen">${value}</span><span class="rolling" style="--number: ${whole}" aria-hidden="true">${decimals}</span>`;
}

/** Shown for quizzes with a time limit; a practice has one of 0. Without policies, it isn't known yet. */
function challengeMode({ testScore: { policies }, whole }: ReportState) {
  if (!policies && !payloadOf(whole)) return nothing;
  const limit = policyValue(policies, "timelimit");
  return Number.parseInt(String(limit), 10) === 0 ? nothing : figure("challenge mode", "on");
}

function skill({ testScore, tip }: ReportState) {
  const level = skillLevel(testScore);
  if (level === null) return nothing;
  return html`<div class="skill" data-detail-type="skill_level">
    <dt>
      <button type="button" class="link-button" aria-expanded=${tip === "skill"} @click=${() => openTip("skill")}>
        skill level
      </button>
      <div id="speechBubble" class="tip" role="status" ?hidden=${tip !== "skill"}>
        <b>Skill Level</b>
        <p>
          Keep track of how you're doing. If you miss a few answers, you'll get a chance to boost your skills!
        </p>
        <span class="link-button">OK</span>
      </div>
    </dt>
    <dd>
      ${Math.round(level)}<small>%</small>
      <span class="bar"><i class="skill-progress" style="width: ${level}%; background: ${skillColor(level)}"></i></span>
    </dd>
  </div>`;
}
