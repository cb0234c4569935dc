import { draw, html } from "../../platform/markup";
import { settings } from "../../platform/settings";
import { openExternalUrl } from "../links/external-links";
import { tell } from "./fields";

/** Opens an address beside the app. What goes wrong is told on the screen on which the link stands. */
export function openOutside(link: HTMLElement, address: string): void {
  const line = link.closest("#signUpForm") ? "message-signup" : "message";
  tell(line, "");
  openExternalUrl(address, document.getElementById(line)!);
}

export function bindForgotPassword(): void {
  const link = document.getElementById("forgot-pswd")!;
  link.addEventListener("click", (event) => {
    event.preventDefault();
    openOutside(link, AUTH_SERVER_URL + link.getAttribute("href"));
  });
}

/** What stands below each form: the terms, and which version of the app this is. */
export function showTerms(): void {
  const open = (event: Event) => {
    event.preventDefault();
    const link = event.currentTarget as HTMLAnchorElement;
    openOutside(link, link.href);
  };
  const { TERMS_URL, PRIVACY_URL } = settings();
  for (const block of document.querySelectorAll<HTMLElement>(".signup-terms-content")) {
    draw(
      html`<p>
          By signing up, I confirm that I have read and agree to the
          <a class="terms" href=${TERMS_URL} @click=${open}>Terms of Use</a> and
          <a class="terms" href=${PRIVACY_URL} @click=${open}>Privacy Policy</a>
        </p>
        <p class="app_version">v${assessment_configs.VERSION}</p>`,
      block,
    );
  }
}
