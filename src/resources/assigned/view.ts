/*
 * Draws the assignment notice from a `NoticeState` and passes clicks on to the caller's callbacks.
 * It keeps no state, so a click changes what is seen only once the caller draws again with a new
 * state. `assignedNotice` draws the frame and the text, and adds `turnInControls` when `canTurnIn`
 * is set. The help button in those controls and the explanation beside the text both follow
 * `isExplained`, so they change together.
 */
import { classMap, html, nothing } from "../../platform/markup";
import type { NoticeState } from "./state";
import "./assigned.css";

export interface NoticeActions {
  turnIn(): void;
  explain(): void;
  dismiss(): void;
}

/**
 * Looked up by the notice's theme, which also forms the CSS class: "alert" gives "icon-clock" and
 * "alert-theme-back". A theme without an entry here would end up as "icon-undefined".
 */
const icons = { alert: "clock", green: "check", teal: "assignment" };

interface NoticeLook {
  id: string;
  /** The site's page with all that the class was given. */
  groupPage: string | null;
  /** Below it is a lesson that fills the page. */
  isOverLesson: boolean;
}

/** Tells the learner that a teacher waits for the work on this page, or has it. */
export function assignedNotice(
  notice: NoticeState,
  { id, groupPage, isOverLesson }: NoticeLook,
  { turnIn, explain, dismiss }: NoticeActions,
) {
  // This `leadsToAssignment` is a value in the state, not the function that tests text ids. It
  // isn't enough by itself: without a `groupPage` there is nowhere to lead, and the link is left
  // out.
  const { theme, text, leadsToAssignment, isAgain, explanation, isExplained, trouble } = notice;
  return html`<section
    id=${id}
    class="modality_quick_assign_notification ${theme}-theme-back ${isOverLesson ? "vimbo-notification" : ""}"
    aria-label="Assignment"
  >
    <span class="notification-status-icon icon icon-${icons[theme]}"></span>
    <div class="assignmentNotification" role="status">
      ${text}
      ${leadsToAssignment && groupPage ? html`<a class="go-to-assignment" href=${groupPage}>Go to Assignment.</a>` : nothing}
      ${isExplained ? html`<p class="turn-info-cont">${isAgain ? nothing : html`<b>New!</b>`} ${explanation}</p>` : nothing}
      ${trouble ? html`<p class="trouble">${trouble}</p>` : nothing}
    </div>
    ${notice.canTurnIn ? turnInControls(notice, turnIn, explain) : nothing}
    <button
      type="button"
      class="icon-button dismiss_assignment-notification ovtrack"
      data-ov-eventname="VDQ_ACTION"
      data-ov-action_type="link"
      data-ov-action_name="dismiss_assignment_notification"
      aria-label="Dismiss"
      @click=${dismiss}
    >
      <span class="icon icon-close"></span>
    </button>
  </section>`;
}

/**
 * The help button needs an `explanation`; without one only the turn-in button is drawn. The two
 * colour classes are independent, so a second turn-in under the "alert" theme carries both.
 */
function turnInControls(notice: NoticeState, turnIn: () => void, explain: () => void) {
  const { theme, isAgain, assignmentTurningIn, explanation, isExplained } = notice;
  return html`<div class="turn-in-container">
    <button
      type="button"
      class="button small turn-in-button ovtrack-user-action ${classMap({ turquoise: theme === "alert", morvelle: isAgain })}"
      data-ov-desc="Turn-in button clicked"
      aria-busy=${assignmentTurningIn}
      @click=${turnIn}
    >
      ${isAgain ? "Turn In Again" : "Turn In"}
    </button>
    ${
      explanation
        ? html`<button
            type="button"
            class="icon-button turn-info"
            aria-label="About turning in"
            aria-expanded=${isExplained}
            @click=${explain}
          >
            <span class="icon icon-help"></span>
          </button>`
        : nothing
    }
  </div>`;
}
