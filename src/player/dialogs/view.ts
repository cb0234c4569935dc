/*
 * Builds the two dialogs that guests meet: one offers the score or an account after an attempt,
 * the other stands in for a practice they can't start. Both get dialogs.open and the same look.
 * Their controls act through waysIn, whose place settles where the learner comes back to, while
 * the data-way-back buttons lead on without an account.
 */
import { dialog } from "../../components/dialog";
import { terms } from "../../components/terms";
import { html } from "../../platform/markup";
import {
  gain,
  joinToPractise,
  providerIcons,
  signInControl,
  signUpButton,
} from "../../shell/sign-in-modal/ways-in";
import type { PlayerState } from "../state";
import { loadPracticeHome, showMiniReportPage } from "../ways-out";
import { waysIn } from "./ways-in";

export function signInDialogs({ dialogs }: PlayerState) {
  // The const assertion keeps size as the literal type "medium"; without it the type would widen
  // to string. Both dialogs share this object, so a change here alters the two alike.
  const look = { size: "medium", classes: "limited-attempts-modal" } as const;
  return [
    // A backdrop for dialogs of other scripts that bring none.
    html`<div id="revealBgBubble" class="reveal-bg hide"></div>`,
    dialog("limitedAttemptsModal", dialogs.open, limitedAttempts(), look),
    dialog("signUpModal", dialogs.open, noPractice(), look),
  ];
}

/** After a guest's attempt. */
const limitedAttempts = () =>
  html`<h2>Ready to sign up?</h2>
    <div class="two-ways">
      <div>
        <h3>Yes!</h3>
        <p>${gain}</p>
        ${signUpButton("Sign Up", waysIn("attemptPage"))}
      </div>
      <div>
        <h3>Not yet...</h3>
        <p>Show me my score first.</p>
        <button
          type="button"
          id="continueWithoutSignin"
          class="button wide dusty-grey"
          data-way-back
          @click=${showMiniReportPage}
        >
          Continue
        </button>
      </div>
    </div>
    <div class="other-ways">
      ${signInControl("Sign in with your Zembra account", waysIn("attemptPage-modal"))}
      ${providerIcons("or with", waysIn("attemptPage"))}
    </div>
    ${terms()}`;

/** In place of a practice that guests may no longer start. */
const noPractice = () =>
  html`${joinToPractise(waysIn("testPage"))}
    <button type="button" class="link-button not-now" data-way-back @click=${loadPracticeHome}>Not now</button>`;
