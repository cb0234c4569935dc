/*
 * Draws a bare practice page with a link back. The hash is read once, as the module loads, so a
 * later change of it leaves the link alone.
 */
import { html } from "../platform/markup";
import { getHashParam, urlResolverForTestPerma } from "../runtime/address/addresses";
import { bindForLoad } from "../runtime/frame/frame-size";

const parts = urlResolverForTestPerma(getHashParam()) || undefined;

/** The practice that the page was opened with. */
export const template = html`<main class="page">
  <h1>Practice</h1>
  <p><a class="button morvelle" href=${parts?.testDetailhashParam}>Back to the details</a></p>
</main>`;

export function start(): void {
  bindForLoad();
}
