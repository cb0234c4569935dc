import { html } from "../platform/markup";
import { getHashParam, getQueryParam, gup, urlResolverForTestPerma } from "../runtime/address/addresses";
import { useResponseCache } from "../runtime/cache/cache-hooks";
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
  useResponseCache();
  modalityAssignLibLoader();
  bindForLoad();
}

/** The route and the parameters of the page's address. */
function routeRows() {
  const names = Object.keys(getQueryParam()).filter((name) => !name.includes("/"));
  const rows = [["Route", getHashParam()], ...names.map((name) => [name, gup(name)])];
  return html`<ul class="rows">
    ${rows.map(
      ([name, value]) =>
        html`<li class="row"><span class="grow"><small class="soft">${name}</small><br /><b>${value}</b></span></li>`,
    )}
  </ul>`;
}
