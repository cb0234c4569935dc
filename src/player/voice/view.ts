import { html, nothing } from "../../platform/markup";
import type { PlayerState } from "../state";
import { speaker } from "./state";

/** Stands where the words of encouragement do. */
export const lowOnQuestions = (state: PlayerState) =>
  speaker(state) === "lowOnQuestions"
    ? html`<p id="lowOnQuestionModal" class="message fair" role="status">
        <span>You have <b>3 questions remaining</b> to reach your goal.</span>
      </p>`
    : nothing;
