/*
 * Draws the page for used-up questions from the store's state, with one body for a learner short
 * of the goal and another for a completed level. Both share the frame and its close button, and
 * clicks go straight to the actions passed in. Nothing is kept here, so a change shows only when
 * poolPage is drawn again with a new state.
 */
import { html, nothing } from "../../platform/markup";
import type { PoolPage, PoolState } from "./state";
import "./adaptive.css";

/**
 * The templates pass these on as bare functions, so an implementation must not rely on "this".
 */
export interface PoolActions {
  close(): void;
  readModality(): void;
  tryAgain(): void;
  nextPractice(): void;
}

/** The page that covers the player when the questions are used up. */
export function poolPage({ page, isShown }: PoolState, actions: PoolActions) {
  // Before the first showing and after a restart there is no page, and nothing is drawn.
  if (!page) return nothing;
  const content =
    page.id === "levelCompleted" ? levelCompleted(page, actions) : questionExhaust(page, actions);
  // The id is the page's kind, "questionExhaust" or "levelCompleted". Out of sight, the element
  // stays and only takes the class "hide".
  return html`<main id=${page.id} class="pool-page individual-page ${isShown ? "" : "hide"}">
    <button type="button" class="icon-button close-page" title="Close" aria-label="Close" @click=${actions.close}>
      <span class="icon icon-close"></span>
    </button>
    ${content}
  </main>`;
}

/**
 * The heading's tabindex of -1 lets showPoolPage move the focus there without adding a stop for
 * the Tab key. The reading button is left out where canRead is false, as inside a widget.
 */
const questionExhaust = ({ title, canRead }: PoolPage, { readModality, tryAgain }: PoolActions) =>
  html`<h1 tabindex="-1">A great first try!</h1>
    <p>
      You made it as far as you could, but in order to reach your goal, we should go over the learning material
      for:
    </p>
    <p class="testTitle" dir="auto">${title}</p>
    <p>When you feel like you are ready to try again, restart the activity.</p>
    <div class="btn-cont">
      ${
        canRead
          ? html`<div class="begin-reading">
              <button type="button" class="button" data-action="readModality" @click=${readModality}>
                Begin reading
              </button>
            </div>`
          : nothing
      }
      <button type="button" class="button morvelle" data-action="tryAgain" @click=${tryAgain}>
        Let me try again
      </button>
    </div>`;

/**
 * With 0 points the sentence about them is left out. Until next arrives the button is disabled and
 * the line below has the class "invisible"; both change with the draw that brings it.
 */
const levelCompleted = ({ title, points, next }: PoolPage, { nextPractice }: PoolActions) =>
  html`<span class="pause-sign" aria-hidden="true"></span>
    <h1 tabindex="-1">A Solid Effort!</h1>
    ${points ? html`<p>You earned <b class="points-earned-total">${points}</b> points.</p>` : nothing}
    <p>You answered every possible question in:</p>
    <p class="testTitle" dir="auto">${title}</p>
    <div class="btn-cont">
      <button type="button" class="button" data-action="nextPractice" ?disabled=${!next} @click=${nextPractice}>
        I'm ready for the next concept
      </button>
    </div>
    <p class=${next ? "" : "invisible"}>
      Next topic: <b data-next-practice=${next?._id ?? ""}>${next?.title ?? ""}</b>
    </p>`;
