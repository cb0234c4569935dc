/*
 * Asks a member to accept the challenge and, on the site, lets them invite others as well. The
 * accept and decline buttons only call actions; `isJoining` and `failure` come back through the
 * state and change what is drawn.
 */
import { html, nothing } from "../../platform/markup";
import { invitationsView } from "../invitations/view";
import type { SummerState } from "../state";
import { banner, reportLink, steps } from "./about-view";
import { accept, decline, invite, openLastReport } from "./actions";

/** The form with which a member invites others by e-mail, as teachers do. */
export const inviteOthers = () =>
  invitationsView(invite, { heading: "Invite others to join Zembra Korvella", sent: "Invitation(s) sent!" });

/** Asks the member to take part. */
export function invitationView({ member, entry: { isJoining, failure } }: SummerState) {
  // Decides three places below: the app leaves out the student heading and the invitations, and
  // only there can the member decline.
  const isApp = assessment_configs.isApp();
  // The alert paragraph stays in the page without a failure, merely hidden by its class, so that a
  // screen reader notices when text arrives in it.
  return html`<section class="invitation">
    ${banner}
    <div class="answer">
      ${isApp ? nothing : html`<h2>Are you a student?</h2>`}
      <p class=${failure ? "message poor" : "unseen"} role="alert">${failure?.message}</p>
      <button type="button" class="button wide" aria-busy=${isJoining} @click=${accept}>
        ${isJoining ? html`<span class="loader"></span><span class="unseen">one moment</span>` : "I accept the challenge"}
      </button>
      ${
        isApp
          ? html`<button type="button" class="link-button" ?disabled=${isJoining} @click=${() => decline()}>
              I don't want to participate
            </button>`
          : nothing
      }
    </div>
    ${steps()}
    ${
      isApp
        ? nothing
        : html`${inviteOthers()}
            ${
              member.summerChallenge?.prevYear
                ? reportLink("View your Korvella 2016 final report", openLastReport)
                : nothing
            }`
    }
  </section>`;
}
