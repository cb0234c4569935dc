/*
 * Draws the content of the sign-in dialog: buttons for other providers, the password form, and
 * links to recover a password or sign up. The caller supplies the actions and addresses, while
 * typing in the form goes straight to `watchFields`. The class and field names are shared with the
 * code that checks the password and shows the further providers, so they have to change together.
 */
import { field } from "../../components/field";
import { terms } from "../../components/terms";
import { html } from "../../platform/markup";
import { isInApp } from "../../runtime/config";
import { watchFields } from "./password";

/**
 * `chooseProvider` learns which button was pressed from the `data-provider` of the event's
 * `currentTarget`, so one handler serves them all.
 */
interface Actions {
  chooseProvider(event: Event): void;
  showMore(): void;
  submit(event: SubmitEvent): void;
}

interface Links {
  forgotPassword: { address: string; text: string };
  signUp: string;
}

/** What stands in the dialog. */
export function signInContent({ chooseProvider, showMore, submit }: Actions, links: Links) {
  // The title repeats the label unless it is given: the button that reads just "Twitter" has the
  // title "Sign in with Twitter". `more` adds classes, such as the one that marks a further
  // provider.
  const providerButton = (provider: string, icon: string, label: string, title = label, more = "") =>
    html`<button
      type="button"
      class="button dusty-grey js-sign-in-button ${more}"
      data-provider=${provider}
      title=${title}
      @click=${chooseProvider}
    >
      <span class="icon icon-${icon}"></span>${label}
    </button>`;

  // Providers and sign-up lead to pages of the web site, which could not come back to the app.
  const onSite = isInApp() ? "hide" : "";

  // In the app these parts are hidden by a class and not left out, because `setProvidersOpen`
  // expects the wrapper to exist each time the dialog is filled. `novalidate` keeps the browser's
  // own checks from stopping a submit, so `submitPassword` can show its message for empty fields.
  // A message is found by its problem: "empty" shows the line with `js-empty-error`. The names
  // `login`, `token` and `authType` become the keys of what is sent, and `token` also tells
  // `watchFields` that a password was pasted.
  return html`<h2>Sign In</h2>
    <button type="button" class="close-reveal-modal js-sign-in-close" aria-label="Close">+</button>
    <div class="ways-to-sign-in">
      <div class="sign-in-button-wrapper ${onSite}">
        ${providerButton("google", "google", "Sign in with Google")}
        ${providerButton("facebook", "facebook", "Sign in with Facebook")}
        ${providerButton("twitter", "twitter", "Twitter", "Sign in with Twitter", "sign-in-button-hide")}
        ${providerButton("azure", "microsoft", "Microsoft", "Sign in with Microsoft", "sign-in-button-hide")}
        <button type="button" id="show-more" class="link-button show-more" @click=${showMore}>Show More</button>
      </div>
      <form novalidate @submit=${submit} @input=${watchFields}>
        <p class="with-account ${onSite}">Sign in with your Zembra account</p>
        <div role="alert">
          <p class="message poor js-signin-error js-empty-error hide">Please enter username and password.</p>
          <p class="message poor js-signin-error js-unknown-error hide">Login failed. Please try again later.</p>
          <p class="message poor js-signin-error js-incorrect-error hide">Incorrect login or password.</p>
        </div>
        ${field({
          id: "sign-in-login",
          label: "Username or Email",
          value: "",
          attributes: {
            class: "js-signin-edit",
            name: "login",
            autocomplete: "username",
            autocapitalize: "none",
            spellcheck: "false",
          },
        })}
        ${field({
          id: "sign-in-token",
          label: "Password",
          type: "password",
          value: "",
          attributes: { class: "js-signin-edit", name: "token", autocomplete: "current-password" },
        })}
        <input name="authType" type="hidden" value="zembra" />
        <button class="button wide js-sign-in-submit">Sign In</button>
        <a class="js-return-to ${onSite}" href=${links.forgotPassword.address}>${links.forgotPassword.text}</a>
      </form>
    </div>
    ${terms({ classes: onSite })}
    <p class="separator ${onSite}">or</p>
    <p class="join ${onSite}">Don't have an account? <a class="js-sign-up" href=${links.signUp}>Sign up</a></p>`;
}
