import { html } from "../../../platform/markup";
import type { CoachState } from "../state";
import { signUp } from "./actions";

export function signUpView({ signUp: given }: CoachState) {
  const { name, isSending, failure } = given!;
  return html`<section class="sign-up">
    <h2><bdi>${name}</bdi> chose you as their coach.</h2>
    <p>Please click the button below to complete the sign up process.</p>
    <p class=${failure ? "message poor" : "unseen"} role="alert">${failure?.message}</p>
    <button type="button" class="button js-accept-as-coach" aria-busy=${isSending} @click=${signUp}>
      ${isSending ? html`<span class="loader"></span><span class="unseen">one moment</span>` : "Sign up to be a coach"}
    </button>
  </section>`;
}
