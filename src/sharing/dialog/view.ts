import { field } from "../../components/field";
import { authored, filledBy, html, nothing } from "../../platform/markup";
import { settings } from "../../platform/settings";
import { greeting } from "../email-body";
import { emailLink, type Network, networkLinks } from "../links";
import type { Shared } from "../shared";
import { drawClassroomButton } from "./classroom";
import type { Field, ShareState } from "./state";
import "./dialog.css";

export interface ShareActions {
  type(field: Field, text: string): void;
  send(event: Event): void;
  /** Records that the visitor begins a message on a network. */
  logNetwork(network: string): void;
}

export function shareDialog(state: ShareState, hasClassroom: boolean, actions: ShareActions) {
  return html`<button type="button" class="close-reveal-modal js-close-share" aria-label="Close">+</button>
    ${state.step === "sent" ? thanks() : form(state, hasClassroom, actions)}`;
}

const thanks = () => html`<div id="email-sent-thanks" class="sent">
  <span class="plane_image"></span>
  <h2 id="share-context">Thanks</h2>
  <p role="status">Your message has been sent.</p>
  <p class="soft">Thank you for sharing this Zembra resource!</p>
  <button type="button" class="button js-close-share" @click=${pressClose}>Done</button>
</div>`;

/** One control closes the dialog, for its page and the phone's back button alike. */
function pressClose({ currentTarget }: Event): void {
  (currentTarget as Element)
    .closest(".reveal-modal")!
    .querySelector<HTMLElement>(".close-reveal-modal")!
    .click();
}

function form(state: ShareState, hasClassroom: boolean, actions: ShareActions) {
  const { shared, step, failure } = state;
  const isSending = step === "sending";
  return html`<div id="email-box-container">
    <h2 id="share-context" dir="auto">${shared.context}</h2>
    <div class="ways">
      <form novalidate aria-busy=${isSending} @submit=${actions.send}>
        ${shared.userSignedIn ? nothing : sender(state, actions)}
        ${box(state, actions, "receivers", {
          id: "recepients-list",
          label: "To",
          attributes: {
            class: "recepient-box",
            placeholder: "Enter emails and use “,” to separate multiple emails",
            inputmode: "email",
            autocomplete: "off",
          },
        })}
        ${preview(shared)}
        <div class="send">
          ${failure ? html`<p class="message poor" role="alert" dir="auto">${failure}</p>` : nothing}
          <button id="sendShareEmail" class="button wide" aria-disabled=${isSending}>
            ${isSending ? html`<span id="share-mail-loading-icon" class="loader"></span> Sending` : "Send"}
          </button>
        </div>
      </form>
      ${shared.disableSocialShare ? nothing : networks(shared, hasClassroom, actions)}
    </div>
  </div>`;
}

const sender = (state: ShareState, actions: ShareActions) => html`<div class="sender">
  ${box(state, actions, "name", {
    id: "share-sender-name",
    label: "Your name",
    attributes: { class: "fullname-box", placeholder: "Enter your full name", autocomplete: "name" },
  })}
  ${box(state, actions, "sender", {
    id: "share-sender-mail",
    label: "From",
    type: "email",
    attributes: { class: "user-email-box", placeholder: "Enter your email", autocomplete: "email" },
  })}
</div>`;

function box(
  { typed, complaints, step }: ShareState,
  { type }: ShareActions,
  name: Field,
  { attributes, ...rest }: Pick<Parameters<typeof field>[0], "id" | "label" | "type" | "attributes">,
) {
  return field({
    ...rest,
    value: typed[name],
    complaint: complaints[name],
    onInput: (text) => type(name, text),
    attributes: {
      ...attributes,
      autocapitalize: name === "name" ? "words" : "none",
      spellcheck: "false",
      readonly: step === "sending",
    },
  });
}

/** What the friends will read. */
function preview(shared: Shared) {
  const { shareBody, resourceType, shareImage, shareTitle, disableShareLink } = shared;
  if (shareBody) return html`<div class="preview share-email-body">${authored(shareBody)}</div>`;
  const link = emailLink(shared);
  return html`<div class="preview">
    <p class="share-email-body">${greeting(resourceType).map((line) => html`${line}<br />`)}</p>
    <div class="share-email-artifact-container">
      ${shareImage ? html`<img class="artifact-email-image" src=${shareImage} alt="" />` : nothing}
      <p>
        <b class="share-artifact-title" dir="auto">${shareTitle}</b>
        <a
          class="share-artifact-url ${disableShareLink ? "disable-share-link" : ""}"
          href=${disableShareLink ? nothing : link}
          target="_blank"
          rel="noopener"
          >${link}</a
        >
      </p>
    </div>
  </div>`;
}

const names: Record<Network, string> = { facebook: "Facebook", twitter: "Twitter", pinterest: "Pinterest" };

function networks(shared: Shared, hasClassroom: boolean, { logNetwork }: ShareActions) {
  const links = networkLinks(shared, settings(), location.origin);
  const known = (Object.keys(names) as Network[]).filter((network) => links[network]);
  if (known.length === 0 && !hasClassroom) return nothing;
  const link = (network: Network) => html`<a
    id="share-${network}-link"
    class="socialshare"
    data-sharetype=${network}
    href=${links[network]}
    target="_blank"
    rel="noopener"
    title="Share on ${names[network]}"
    @click=${() => logNetwork(network)}
    ><span class="icon icon-${network}"></span><span>${names[network]}</span></a
  >`;
  return html`<div class="share-via-icons-wrapper">
    <h3>Share on</h3>
    <div class="networks">
      ${
        hasClassroom
          ? html`<div
              id="googleClassroomContainer"
              ${filledBy((place) => drawClassroomButton(place, shared, () => logNetwork("google_classroom")), shared)}
            ></div>`
          : nothing
      }
      ${known.map(link)}
    </div>
  </div>`;
}
