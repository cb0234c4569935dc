/*
 * Draws the stem and one row for each option, each followed by its feedback, then the score and
 * any replies. Nothing here changes the state: a key press becomes a click on the row, and whoever
 * listens around the rows passes `data-value` on as the choice.
 */
import "./options.css";
import { authored, html, nothing } from "../../platform/markup";
import { feedbackBlock, feedbackView, markClass, markerView, scoreView } from "../feedback-view";
import type { Option, Options } from "./state";

export const stem = (state: Options) => html`${authored(state.stem)}`;

export function response(state: Options) {
  return html`
    ${state.options.map((option) => [optionView(option, state.closed), feedbackView(option.mark)])}
    ${scoreView(state.score)} ${state.replies?.length ? repliesView(state.replies) : nothing}
  `;
}

function optionView({ row, order, text, chosen, mark }: Option, closed: boolean) {
  // A chosen row stays "active" after closing; the others are set back only then.
  const state = chosen ? "active" : closed ? "answer-unselected" : "";
  return html`<li class="response-row ${state} ${markClass(mark)}" data-value=${row}>
    <div
      class="response default"
      role=${closed ? nothing : "button"}
      tabindex=${closed ? -1 : 0}
      aria-pressed=${closed ? nothing : chosen}
      @keydown=${clickByKey}
    >
      ${order === undefined ? nothing : html`<span class="order-text">${order}</span>`}
      <div class="display-text">${authored(text)}</div>
    </div>
    ${markerView(mark)}
  </li>`;
}

/** In a discussion the author answers with a text, not with a verdict. */
const repliesView = (replies: string[]) =>
  feedbackBlock(replies.map((text) => html`<li class="discussionLi">${authored(text)}</li>`));

/** Makes Enter and the space bar press the row, as they would press a button. */
function clickByKey(event: KeyboardEvent): void {
  // Keys pressed in something inside the option are left to it, and a held key doesn't toggle the
  // row over and over.
  if (event.target !== event.currentTarget || event.repeat) return;
  if (event.key !== "Enter" && event.key !== " ") return;
  // Otherwise the space bar would also scroll the page.
  event.preventDefault();
  (event.target as HTMLElement).click();
}
