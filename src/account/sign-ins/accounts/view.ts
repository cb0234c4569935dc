import { dialog } from "../../../components/dialog";
import { PROVIDERS, type Provider } from "../../../content/account";
import { html, nothing } from "../../../platform/markup";
import { askToSignIn } from "../../saving";
import { toggles } from "../../toggles";
import { closeWarning, connect, disconnect, keepConnected, startDisconnecting } from "./actions";
import { type Accounts, providers } from "./state";

export const connectedAccounts = (accounts: Accounts) =>
  html`<section class="card" aria-labelledby="accounts-title">
    <h2 id="accounts-title">Connected Social Accounts</h2>
    <ul class="lines">
      ${providers.map((provider) => html`<li>${line(provider, accounts)}</li>`)}
    </ul>
    ${dialog("disconnectWarning", accounts.needed ? "disconnectWarning" : null, warning(accounts.needed))}
  </section>`;

function line(provider: Provider, { connected, asked, trouble }: Accounts) {
  const name = PROVIDERS[provider];
  const isConnected = connected.includes(provider);
  const icon = provider === "azure" ? "microsoft" : provider;
  return html`<div class="line">
      <span class="icon icon-${icon}"></span>
      <span class="grow">${name}</span>
      ${
        isConnected
          ? html`<button
              type="button"
              id="${provider}-disconnect"
              class="button small dusty-grey"
              aria-label="Disconnect ${name}"
              aria-expanded=${asked === provider}
              @click=${toggles(() => startDisconnecting(provider))}
            >
              Disconnect
            </button>`
          : html`<button
              type="button"
              id="${provider}-connect"
              class="button small morvelle"
              aria-label="Connect ${name}"
              @click=${() => connect(provider)}
            >
              Connect
            </button>`
      }
    </div>
    ${asked === provider && isConnected ? question(provider) : nothing}
    <p class="error-msg" role="alert">${trouble?.provider === provider ? complaint(trouble) : ""}</p>`;
}

const complaint = ({ text, isSignedOut }: NonNullable<Accounts["trouble"]>) => [
  text,
  isSignedOut
    ? html` <button type="button" class="link-button" @click=${askToSignIn}>Sign in again</button>`
    : nothing,
];

const question = (provider: Provider) =>
  html`<div class="opened question">
    <p class="grow">Are you sure you want to disconnect this account?</p>
    <button type="button" class="button small" @click=${() => disconnect(provider)}>OK</button>
    <button type="button" class="icon-button" aria-label="Close" @click=${() => keepConnected(provider)}>
      <span class="icon icon-close"></span>
    </button>
  </div>`;

const warning = (provider: Provider | null) =>
  html`<h2>Wait!</h2>
    <p>
      Before disconnecting ${provider && PROVIDERS[provider]}, connect another social account, or provide an email
      address/username and password, so you can sign in next time.
    </p>
    <button type="button" class="button wide" data-way-back @click=${closeWarning}>OK</button>`;
