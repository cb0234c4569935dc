import { html, nothing } from "../../platform/markup";
import { closeHintOffer } from "../help/offer";
import { askForHelp } from "../help/view";
import type { PlayerState } from "../state";
import { speaker } from "./state";
import "./voice.css";

/** The notice or the offer that has the word; it stands where the words of encouragement do. */
export function unasked(state: PlayerState) {
  switch (speaker(state)) {
    case "lowOnQuestions":
      return html`<p id="lowOnQuestionModal" class="message fair" role="status">
        <span>You have <b>3 questions remaining</b> to reach your goal.</span>
      </p>`;
    case "hintOffer":
      return hintOffer(state);
    default:
      return nothing;
  }
}

const hintOffer = ({
  help,
}: PlayerState) => html`<aside id="hintPopupAfterSubmit" class="active" role="status">
  <button
    type="button"
    class="hint-popup-overlay ovtrack-user-action"
    data-ov-desc="Hint Modal"
    @click=${() => askForHelp("takeHintOffer")}
  >
    <span class="icon icon-hint"></span>
    <b>GET A HINT</b> <span class="hint-text-discreption">${help.hintPopup}</span>
  </button>
  <button type="button" class="icon-button" aria-label="Close" @click=${closeHintOffer}>
    <span class="icon icon-close"></span>
  </button>
</aside>`;
