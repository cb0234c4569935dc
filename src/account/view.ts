/*
 * Draws the account settings from one state record: the outcome of loading first, then the
 * sections once that outcome shows them. The handlers sit on the root element and so cover the
 * controls of every section through bubbling. While `changes` is above zero the root is marked
 * busy, and `hold` reads that mark to refuse input.
 */
import { outcome } from "../components/outcome";
import { html, nothing } from "../platform/markup";
import { loadSettings } from "./loading";
import { notifications } from "./notifications/view";
import { timeZone } from "./profile/time-zone/view";
import { profile } from "./profile/view";
import { closeQuestion } from "./sign-ins/accounts/actions";
import { connectedAccounts } from "./sign-ins/accounts/view";
import { signInDetails } from "./sign-ins/details/view";
import { passwordForm } from "./sign-ins/password/view";
import type { AccountState } from "./state";
import "./account.css";

export const accountSettings = (state: AccountState) =>
  html`<div
    class="account-settings"
    aria-busy=${state.changes > 0}
    @click=${(event: Event) => leaveQuestion(event, state)}
    @keydown=${hold}
    @beforeinput=${hold}
  >
    <h1>Account Settings</h1>
    ${state.settings === "waiting" ? html`<p class="loader-container">loading settings...</p>` : nothing}
    ${outcome(state.settings, { show: () => sections(state), repeat: loadSettings, shape: "cards" })}
    <div class="input-hold" ?hidden=${state.changes === 0}></div>
  </div>`;

const sections = (state: AccountState) => [
  profile(state),
  signInDetails(state),
  connectedAccounts(state.accounts),
  state.hasPassword ? passwordForm(state.password) : nothing,
  timeZone(state.timeZone),
  notifications(state),
];

/** While a change is on its way, the keyboard moves between controls and changes nothing. */
function hold(event: Event): void {
  // The handler is bound to the root, so `currentTarget` is the element that carries `aria-busy`,
  // whichever control the event came from.
  const isBusy = (event.currentTarget as Element).ariaBusy === "true";
  // A `beforeinput` event has no `key`, so it is refused as well.
  if (isBusy && (event as KeyboardEvent).key !== "Tab") event.preventDefault();
}

/** A tap beside the question closes it. */
function leaveQuestion({ target }: Event, { accounts }: AccountState): void {
  // A click on a "-disconnect" button bubbles up to here too, and must not close the question.
  if (accounts.asked && !(target as Element).closest(".question, [id$='-disconnect']")) closeQuestion();
}
