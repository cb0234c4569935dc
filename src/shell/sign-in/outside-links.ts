import { terms } from "../../components/terms";
import { draw, html } from "../../platform/markup";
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
  for (const block of document.querySelectorAll<HTMLElement>(".signup-terms-content")) {
    draw(
      html`${terms({ open })}
        <p class="app_version">v${assessment_configs.VERSION}</p>`,
      block,
    );
  }
}
