import { html, nothing } from "../platform/markup";
import { settings } from "../platform/settings";
import "./terms.css";

/** What whoever signs up agrees to. `open` takes the taps where a link can't simply open beside the page. */
export function terms({ open, classes = "" }: { open?: (event: Event) => void; classes?: string } = {}) {
  const link = (address: string, name: string) =>
    html`<a class="terms" href=${address} target="_blank" rel="noopener" @click=${open ?? nothing}>${name}</a>`;
  return html`<p class="terms-line ${classes}">
    By signing up, I confirm that I have read and agree to the
    ${link(settings().TERMS_URL, "Terms of Use")} and ${link(settings().PRIVACY_URL, "Privacy Policy")}
  </p>`;
}
