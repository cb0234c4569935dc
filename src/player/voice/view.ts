import { html, nothing } from "../../platform/markup";
import type { PlayerState } from "../state";
import { speaker } from "./state";
import "./voice.css";

/** The notice or the offer that has the word; it stands where the words of encouragement do. */
export function unasked(state: PlayerState, hintOffer: unknown) {
  switch (speaker(state)) {
    case "lowOnQuestions":
      return html`<p id="lowOnQuestionModal" class="message fair" role="status">
        <span>You have <b>3 questions remaining</b> to reach your goal.</span>
      </p>`;
    case "hintOffer":
      return hintOffer;
    default:
      return nothing;
  }
}
