/*
 * Draws the walkthrough's message and a sample card that it can point at. The message follows from
 * the `pointsAt` passed in; its buttons call back into the walkthrough, which changes that state,
 * and the new state selects the next message. "star" and "card" share one button that leads on,
 * while "end" offers a replay or the way out.
 */
import { html } from "../../../platform/markup";
import { goalBadge } from "./card-view";
import { goal } from "./cards";
import type { DayState } from "./state";
import { finish, goOn, replay } from "./walkthrough";

/** Stands beside what the walkthrough points at. */
export function explanation(pointsAt: NonNullable<DayState["pointsAt"]>) {
  // `takeFocusAlong` finds this button by its class `walkthrough-next`, and the last one by
  // `finish-walkthr`. Without these classes the focus would land on the day's heading instead.
  const next = html`<button type="button" class="button small walkthrough-next" @click=${goOn}>Next</button>`;
  const contents = {
    star: html`<p role="status">Practice every day to keep your brain active<br />and happy this summer.</p>
      ${next}`,
    card: html`<p role="status">Every day, you'll get a concept per subject.<br />Your goal is to get ${goal()} correct.</p>
      ${next}`,
    end: html`<button type="button" id="restartTutorial" class="button small dusty-grey restart-tutor" @click=${replay}>
        Replay tutorial
      </button>
      <button type="button" id="finishWalkthrough" class="button small finish-walkthr" @click=${finish}>
        Okay, got it!
      </button>`,
  };
  return html`<div class="walkthrough-msg for-${pointsAt}">${contents[pointsAt]}</div>`;
}

/** Stands in where there is no card to explain, since every chosen subject is finished. */
export const sampleCard = () => html`<li class="smr-ch-cont card" data-subject="MAT.ALG">
  <div class="about">
    <span class="subject-picture"></span>
    <h2><small>Algebra</small> <span>Equations that Describe Patterns</span></h2>
    ${goalBadge()}
  </div>
  <span class="button wide">Start Practicing</span>
  <p class="ways"><span class="link-button">Study this concept</span></p>
</li>`;
