/*
 * Draws the progress region from the player's state: the bar with its streak badge, the count, the
 * skill bar with its bubble, and the line of encouragement. It holds no state of its own; taps go
 * to ./taps, which changes the store, and the next drawing shows the result. What the caller
 * passes as `unasked` is placed last in the section.
 */
import { authored, classMap, hideUnless, html, nothing } from "../../platform/markup";
import type { PlayerState } from "../state";
import { speaker } from "../voice/state";
import { percentDone, streakClasses } from "./state";
import { closeSkillBubble, toggleSkillBubble } from "./taps";
import "./progress.css";

/** Skill below this is a warning. */
const FAIR_SKILL = 41;
/** Skill below this blinks. */
const LOW_SKILL = 10;

export function progress(state: PlayerState, unasked: unknown) {
  const { progress, run } = state;
  const { completed, total, streakValue, message, isMessageForWrong, skill } = progress;
  // The message stays in the markup either way; it shows only while the encouragement is the one
  // that speaks.
  const speaks = speaker(state) === "encouragement";
  const percent = percentDone(progress);
  // At 100 per cent the badge sits at the bar's end, so a streak above 1 moves it left, except in
  // an isSC run.
  const badge = classMap({ hexagon: true, ...streakClasses(streakValue, percent === 100 && !run.isSC) });
  // A skill of null means that none is known yet; the bar is also left out of quizzes and spaced
  // practice.
  const hasSkill = skill !== null && !run.quizmode && !run.isTestQuiz && run.testType !== "spaced practice";
  return html`<section
    id="progressContainer"
    class=${classMap({ quizmode: run.quizmode || run.isTestQuiz })}
    data-index=${completed}
    aria-label="Progress"
  >
    <div class="progress-bar">
      <div id="progressBlock" style="width: ${percent}%">
        <span id="streak" class=${badge} title="Streak">
          <span class="icon icon-flame"></span><span class="content">${streakValue}x</span>
        </span>
      </div>
    </div>
    <p class="goal-count" title="Progress toward your goal">
      <span id="completed">${completed}</span>${
        total === null
          ? nothing
          : html`<span class="sep">/</span><span id="total" class="total">${total}</span>`
      }
    </p>
    ${hasSkill ? skillBar(skill, progress.explainsSkill) : nothing}
    <p class="message ${speaks ? "active" : "hidden"} ${isMessageForWrong ? "wrong-message" : ""}" role="status">
      <span class="message-in">${authored(message)}</span>
    </p>
    ${unasked}
  </section>`;
}

function skillBar(skill: number, isExplained: boolean) {
  // The bounds are exclusive and use the unrounded skill: 41 is no warning, while 40.6 is one
  // although its label reads 41%. The lowest value that skillPercent() gives is 4, which both
  // warns and blinks.
  const fill = classMap({ "theta-progress": true, warning: skill < FAIR_SKILL });
  return html`<button
      type="button"
      class="theta-indicator ${skill < LOW_SKILL ? "blink" : ""}"
      title="Skill level"
      aria-label="Skill level: ${Math.round(skill)}%"
      aria-expanded=${isExplained}
      @click=${toggleSkillBubble}
    >
      <span class="theta-name">Skill</span>
      <span class="theta-track"><span class=${fill} style="width: ${skill}%"></span></span>
    </button>
    <div id="speechBubble" class=${hideUnless(isExplained)}>
      <h2>Skill Level</h2>
      <p>
        Keep track of how you're doing. If you miss a few answers, you'll get a chance to boost your skills!
      </p>
      <button type="button" id="speechOkBtn" class="button small" @click=${closeSkillBubble}>OK</button>
    </div>`;
}
