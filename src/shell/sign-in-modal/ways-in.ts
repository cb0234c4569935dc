import { terms } from "../../components/terms";
import { html, nothing } from "../../platform/markup";
import "./ways-in.css";

/** How a guest can become a member; the page that offers it says what follows. */
export interface WaysIn {
  /** Where on the page it is offered; the controls carry it as `data-action`. */
  place: string;
  signUp(): void;
  signIn(): void;
  signInWith(provider: string): void;
}

export const signUpButton = (label: string, { place, signUp }: WaysIn, classes = "") =>
  html`<button
    type="button"
    class="button wide ${classes}"
    action-id="showSignUpModal"
    data-action=${place}
    @click=${signUp}
  >
    ${label}
  </button>`;

export const signInControl = (label: string, { place, signIn }: WaysIn, classes = "link-button") =>
  html`<button
    type="button"
    class=${classes}
    action-id="showSignInModal"
    data-action=${place}
    @click=${signIn}
  >
    ${label}
  </button>`;

const providers = [
  { provider: "google", icon: "google", name: "Google" },
  { provider: "facebook", icon: "facebook", name: "Facebook" },
  { provider: "twitter", icon: "twitter", name: "Twitter" },
  { provider: "azure", icon: "microsoft", name: "Microsoft" },
];

/** Only on the web site, since a provider's page could not come back to the app. */
export const providerIcons = (lead: string, { place, signInWith }: WaysIn) =>
  assessment_configs.isApp()
    ? nothing
    : html`<span class="social-icon-container" data-action=${place}>
    <span class="soft">${lead}</span>
    ${providers.map(
      ({ provider, icon, name }) =>
        html`<button
          type="button"
          class="icon-button social-icon"
          data-type=${provider}
          title="Sign In with ${name}"
          aria-label="Sign In with ${name}"
          @click=${() => signInWith(provider)}
        >
          <span class="icon icon-${icon}"></span>
        </button>`,
    )}
  </span>`;

export const gain = "Get unlimited, uninterrupted practice sessions. Save and track your performance.";

/** For a guest who wants what only members have. */
export const joinToPractise = (ways: WaysIn) =>
  html`<h2>Sign in or join Zembra to practice</h2>
    <div class="two-ways">
      <div>
        <p>${gain}</p>
        ${signInControl("Sign In", ways, "button wide")}
      </div>
      <div>
        <p>Not a member yet? Create a <b>free</b> Zembra account.</p>
        ${signUpButton("Join", ways, "morvelle")}
      </div>
    </div>
    <div class="other-ways">${providerIcons("Sign in with:", ways)}</div>
    ${terms()}`;
