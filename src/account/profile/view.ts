import { html } from "../../platform/markup";
import { finishFirst } from "../saving";
import type { AccountState } from "../state";
import { nameForm } from "./name/view";

export const profile = ({ name }: AccountState) =>
  html`<section class="card" aria-labelledby="profile-title">
    <h2 id="profile-title">Profile</h2>
    ${nameForm(name)}
    <a class="button small morvelle" href=${profileAddress()} @click=${finishFirst}>Change profile</a>
  </section>`;

/** The web site's page with the member's profile, which leads back here. */
function profileAddress(): string {
  const returnTo = encodeURIComponent(location.href);
  return `${AUTH_SERVER_URL}/auth/profile?returnTo=${returnTo}&appHome=https://${location.hostname}/`;
}
