import { isAdaptive } from "../../attempt/course";
import { hideUnless, html, nothing } from "../../platform/markup";
import { goBack, tapSubmit } from "../actions";
import { openingPage } from "../page/opening-page";
import { shownTitle } from "../run/state";
import type { PlayerState } from "../state";
import { firstScreen, pageClasses } from "./state";
import "../../subjects/look/look.css";
import "./screen.css";

export function header({ screen, run, controls }: PlayerState, guidedNavigation: unknown) {
  const isApp = assessment_configs.isApp();
  // In the practice widget, the page around it has the way back.
  const canLeave = !run.isInPracticeWidget && (isAdaptive() || (run.ep !== "" && run.ep !== "none"));
  return html`<header
    id="header"
    class="player-header ${hideUnless(screen.hasHeader)}"
    data-subject=${run.contextEIDs || nothing}
  >
    ${run.isGuidedPractice ? [exitGuided, guidedNavigation] : backControl(canLeave, controls.mobileView && !isApp)}
    <div class="test-title-container">
      <img class="logo ${hideUnless(!run.isInSpacedFrame)}" src="../img/icon.svg" alt="" />
      <span class="subject-picture"></span>
      <h1 id="testTitle" dir="auto">${shownTitle(run)}</h1>
    </div>
    <span id="runSpacedPractice" class="hide"></span>
    <span id="openSpacedPracticeList" class="hide"></span>
    ${
      run.isGuidedPractice || run.isInSpacedFrame
        ? nothing
        : html`<button type="button" id="submitTest" class="link-button" @click=${tapSubmit}>
            ${isApp ? "Done" : "Submit"}
          </button>`
    }
  </header>`;
}

/**
 * The way out of a guided practice is a cross, since an arrow would look like those beside it, which turn the
 * questions.
 */
const exitGuided = html`<button type="button" class="icon-button" data-action="back-button" aria-label="Exit" @click=${goBack}>
  <span class="icon icon-close"></span>
</button>`;

function backControl(canLeave: boolean, hasLabel: boolean) {
  return html`<button
    type="button"
    class="${hasLabel ? "link-button" : "icon-button"} ${canLeave ? "" : "invisible"}"
    data-action="back-button"
    aria-label="Exit"
    @click=${goBack}
  >
    ${hasLabel ? "Exit" : html`<span class="icon icon-back"></span>`}
  </button>`;
}

export function loader(state: PlayerState) {
  const { page, loader } = state.screen;
  if (page === "testLoader" && loader === firstScreen.loader && openingPage()) return openingPage();
  return html`<div id="testLoader" class="player-loader ${pageClasses(state, "testLoader")}" role="status">
    <span class="loader"></span>
    <p class="loader-text">${loader}</p>
  </div>`;
}
