/*
 * Draws the invitation card in one of three steps: a button, the form, or a note that the
 * invitation was sent. It keeps no state itself: everything is read from `invite.state()` and
 * every event goes back to the same `invite`, so different pages can share the card with their own
 * texts. The downloads stand below in each step.
 */
import { field } from "../../components/field";
import { keepFocus } from "../../components/keep-focus";
import { html, nothing } from "../../platform/markup";
import { settings } from "../../platform/settings";
import { TROUBLE } from "../../runtime/requests/fetch-reply";
import { askToSignIn } from "../sign-in";
import type { InvitationActions } from "./actions";
import type { FieldName } from "./state";
import "./invitations.css";

/** For teachers and parents: what the challenge does for their students, and a form to invite them. */
export function invitationsView(invite: InvitationActions, texts: { heading: string; sent: string }) {
  const { step } = invite.state();
  // Both "Invite students" and "Send another invitation" call `open`, which empties the form
  // before it shows. The note's `tabindex` of -1 lets `send` put the focus on it.
  return html`<section class="invitations card">
    <h2>Are you a teacher or a parent?</h2>
    <ul>
      <li>Invite students to get a head start or review concepts they missed.</li>
      <li>Utilize free math and science practice daily, which students can do anytime, anywhere.</li>
      <li>Track your student's progress over the 8-week challenge.</li>
    </ul>
    ${step === "closed" ? html`<button type="button" class="button morvelle" @click=${invite.open}>Invite students</button>` : nothing}
    ${step === "open" ? form(invite, texts.heading) : nothing}
    ${
      step === "sent"
        ? html`<div class="message good">
            <span class="icon icon-check"></span>
            <div>
              <p id="invited" tabindex="-1" role="status"><b>${texts.sent}</b></p>
              <button type="button" class="link-button" @click=${invite.open}>Send another invitation</button>
            </div>
          </div>`
        : nothing
    }
    ${downloads()}
  </section>`;
}

function form(invite: InvitationActions, heading: string) {
  // What remains in `typed` includes the three field values, which `input` looks up by the field's
  // name.
  const { isSending, failure, wrong, ...typed } = invite.state();
  // The name doubles as the element's id, by which `send` and `open` find the field to focus.
  // Whatever is in `more` comes last and so wins over the defaults.
  const input = (id: FieldName, label: string, more: Partial<Parameters<typeof field>[0]> = {}) =>
    field({
      id,
      label,
      value: typed[id],
      complaint: wrong[id],
      onInput: (text) => invite.enter(id, text),
      // Complaints appear on leaving a field rather than during typing, which only clears them.
      onLeave: () => invite.check(id),
      ...more,
    });
  // `novalidate` turns off the browser's own messages in favor of the complaints here, and
  // `preventDefault` keeps the browser from loading a new page. The button merely looks disabled
  // while sending; it is `send` that ignores a repeated submit. Name and address are asked for
  // only when the sender isn't known, matching the fields that `send` checks. A failure with the
  // general `TROUBLE` message gets a text of its own; others are shown as they come.
  return html`<form
    novalidate
    @mousedown=${keepFocus}
    @submit=${(event: Event) => {
      event.preventDefault();
      void invite.send();
    }}
  >
    <h3>${heading}</h3>
    ${input("receivers", "Student's email", {
      hint: "Use “,” to separate multiple emails.",
      attributes: { inputmode: "email", autocomplete: "off", autocapitalize: "none" },
    })}
    <blockquote>
      <p>Number of minutes in a day: <b>1440</b><br />Number of minutes you need to practice: <b>about 20</b></p>
      <p>
        That leaves plenty of summer for everything else. Are you in? I challenge you to practice about 20 minutes every
        day with Zembra Korvella.
      </p>
    </blockquote>
    ${
      invite.isKnown()
        ? nothing
        : html`${input("name", "Your full name", { attributes: { maxlength: 50, autocomplete: "name", dir: "auto" } })}
            ${input("email", "Your email address", { type: "email", attributes: { autocomplete: "email" } })}`
    }
    <p class=${failure ? "message poor" : "unseen"} role="alert">
      ${failure?.message === TROUBLE ? "Sorry, we are unable to process your request. Please try after sometime." : failure?.message}
    </p>
    <button type="submit" class="button ${isSending ? "disabled" : ""}" aria-busy=${isSending}>
      Send invitation email
    </button>
    ${
      invite.isKnown()
        ? nothing
        : html`<p class="soft">
            Want to invite your Zembra classes?
            <button type="button" class="link-button" @click=${() => askToSignIn()}>Sign in now</button>
          </p>`
    }
  </form>`;
}

function downloads() {
  const { flyer, letter } = settings().SUMMER_DOWNLOADS;
  // Either address may be empty. With a letter but no flyer, the line shows the letter's link
  // alone.
  const link = (address: string, text: string) =>
    address ? html`<a href=${address} target="_blank" rel="noopener">${text}</a>` : nothing;
  // Without both, the whole line goes, so that "Download & Share:" never stands without a link.
  return flyer || letter
    ? html`<p class="downloads">Download & Share: ${link(flyer, "Korvella Flyer")} ${link(letter, "Letter to Parents")}</p>`
    : nothing;
}
