import { html } from "../platform/markup";
import { routeRows } from "../player/plain-player";
import { getHashParam, urlResolverForTestPerma } from "../runtime/address/addresses";
import "../runtime/cache/cache-hooks";
import { bindForLoad } from "../runtime/frame/frame-size";
import { modalityAssignLibLoader } from "../runtime/index-page/site-scripts";

const parts = urlResolverForTestPerma(getHashParam()) || undefined;

/** The practice that the page was opened with, and the way into it. */
export const template = html`<main class="page">
  <h1>Practice details</h1>
  <p><a class="button" href=${parts?.testViewHashParam}>Start</a></p>
  ${routeRows()}
</main>`;

export function start(): void {
  modalityAssignLibLoader();
  bindForLoad();
}
