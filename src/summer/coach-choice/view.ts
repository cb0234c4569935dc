import { html } from "../../platform/markup";
import { coachFields } from "../onboarding/coach-fields";
import { friends } from "../pictures";
import type { SummerState } from "../state";
import { addCoach, change, check, goWithoutCoach } from "./actions";
import "./coach-choice.css";

/** Offers to name a coach, to learners who have joined before the challenge begins. */
export function coachChoiceView({ coach }: SummerState) {
  const { isSending, message } = coach;
  return html`<section class="coach-choice">
    <div class="banner">
      ${friends}
      <h1 tabindex="-1">Who exactly seeks out a coach?<br />Winners.</h1>
    </div>
    <p>
      Add a Korvella Coach and improve your chance of success this summer.<br />
      Your coach can be a teacher, parent, or friend.
    </p>
    ${coachFields(coach, { change, check })}
    <p class=${message ? "message poor" : "unseen"} role="alert">${message}</p>
    <button type="button" class="button wide" aria-busy=${isSending} @click=${addCoach}>
      ${isSending ? html`<span class="loader"></span><span class="unseen">one moment</span>` : "Add Coach"}
    </button>
    <p class="skip"><button type="button" class="link-button" ?disabled=${isSending} @click=${goWithoutCoach}>I don't need a coach</button></p>
  </section>`;
}
