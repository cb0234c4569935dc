import { dialog } from "../../components/dialog";
import { terms } from "../../components/terms";
import { html } from "../../platform/markup";
import { loadPracticeHome, showMiniReportPage } from "../leaving/actions";
import type { PlayerState } from "../state";
import { providerIcons, signInControl, signUpButton } from "./sign-in-controls";

export function signInDialogs({ dialogs }: PlayerState) {
  const look = { size: "medium", classes: "limited-attempts-modal" } as const;
  return [
    // For a flow over the page that brings no layer of its own.
    html`<div id="revealBgBubble" class="reveal-bg hide"></div>`,
    dialog("limitedAttemptsModal", dialogs.open, limitedAttempts(), look),
    dialog("signUpModal", dialogs.open, joinToPractise(), look),
  ];
}

const gain = "Get unlimited, uninterrupted practice sessions. Save and track your performance.";

/** After a guest's attempt. */
const limitedAttempts = () =>
  html`<h2>Ready to sign up?</h2>
    <div class="two-ways">
      <div>
        <h3>Yes!</h3>
        <p>${gain}</p>
        ${signUpButton("Sign Up", "attemptPage")}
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
      ${signInControl("Sign in with your Zembra account", "attemptPage-modal")}
      ${providerIcons("or with", "attemptPage")}
    </div>
    ${terms()}`;

/** In place of a practice that guests may no longer start. */
const joinToPractise = () =>
  html`<h2>Sign in or join Zembra to practice</h2>
    <div class="two-ways">
      <div>
        <p>${gain}</p>
        ${signInControl("Sign In", "testPage", "button wide")}
      </div>
      <div>
        <p>Not a member yet? Create a <b>free</b> Zembra account.</p>
        ${signUpButton("Join", "testPage", "morvelle")}
      </div>
    </div>
    <div class="other-ways">${providerIcons("Sign in with:", "testPage")}</div>
    ${terms()}
    <button type="button" class="link-button not-now" data-way-back @click=${loadPracticeHome}>Not now</button>`;
