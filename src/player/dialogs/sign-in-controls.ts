/*
 * Builds the markup through which a guest reaches an account: a button for signing up, one for
 * signing in, and a row of provider buttons. Each function puts its place into data-action and, on
 * a click, hands the same place to the matching action, so the mark in the page and the action
 * agree.
 */
import { html, nothing } from "../../platform/markup";
import { type Place, signIn, signInWith, signUp } from "./actions";
import "./sign-in.css";

// What the dialogs for guests and the page with their score have in common.

export const signUpButton = (label: string, place: Place, classes = "") =>
  html`<button
    type="button"
    class="button wide ${classes}"
    action-id="showSignUpModal"
    data-action=${place}
    @click=${() => signUp(place)}
  >
    ${label}
  </button>`;

/**
 * Classes given here replace "link-button", whereas signUpButton adds its own to "button wide".
 */
export const signInControl = (label: string, place: Place, classes = "link-button") =>
  html`<button
    type="button"
    class=${classes}
    action-id="showSignInModal"
    data-action=${place}
    @click=${() => signIn(place)}
  >
    ${label}
  </button>`;

/**
 * The provider goes to signInWith and data-type, the icon only into a class: "azure" is drawn with
 * icon-microsoft.
 */
const providers = [
  { provider: "google", icon: "google", name: "Google" },
  { provider: "facebook", icon: "facebook", name: "Facebook" },
  { provider: "twitter", icon: "twitter", name: "Twitter" },
  { provider: "azure", icon: "microsoft", name: "Microsoft" },
];

/** Only on the web site: from there a provider's page could not come back to the app. */
export const providerIcons = (lead: string, place: Place) =>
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
          @click=${() => signInWith(provider, place)}
        >
          <span class="icon icon-${icon}"></span>
        </button>`,
    )}
  </span>`;
