import { html } from "../../platform/markup";
import { shownTitle } from "../run/state";
import type { PlayerState } from "../state";
import type { PageId } from "./state";
import "./screen.css";

/** For the class of an element: away unless it is shown. */
export const hideUnless = (isShown: unknown) => (isShown ? "" : "hide");

/** The classes of one of the player's pages: only one of them is on show. */
export const pageClasses = (state: PlayerState, page: PageId) =>
  `individual-page ${hideUnless(state.screen.page === page)}`;

export function header({ screen, run }: PlayerState) {
  return html`<header id="header" class="player-header ${hideUnless(screen.hasHeader)}">
    <button type="button" class="icon-button" data-action="back-button" aria-label="Exit">
      <span class="icon icon-close"></span>
    </button>
    <h1 id="testTitle" class="test-title-container">${shownTitle(run)}</h1>
    <span id="runSpacedPractice" class="hide"></span>
    <span id="openSpacedPracticeList" class="hide"></span>
    <button type="button" id="submitTest" class="link-button">Submit</button>
  </header>`;
}

export function loader(state: PlayerState) {
  return html`<div id="testLoader" class="player-loader ${pageClasses(state, "testLoader")}" role="status">
    <span class="loader"></span>
    <p class="loader-text">${state.screen.loader}</p>
  </div>`;
}
