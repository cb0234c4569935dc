import { html } from "../platform/markup";
import { getHashParam, getQueryParam, gup, urlResolverForTestPerma } from "../runtime/address/addresses";
import { bindForLoad } from "../runtime/frame/frame-size";

const route = getHashParam();
const parts = urlResolverForTestPerma(route) || undefined;

/** The practice that the page was opened with. */
export const template = html`<main class="page">
  <h1>Practice</h1>
  <p><a class="button morvelle" href=${parts?.testDetailhashParam}>Back to the details</a></p>
  ${routeRows()}
</main>`;

export function start(): void {
  bindForLoad();
}

/** The route and the parameters of the page's address. */
export function routeRows() {
  const names = Object.keys(getQueryParam()).filter((name) => !name.includes("/"));
  const rows = [["Route", route], ...names.map((name) => [name, gup(name)])];
  return html`<ul class="rows">
    ${rows.map(
      ([name, value]) =>
        html`<li class="row"><span class="grow"><small class="soft">${name}</small><br /><b>${value}</b></span></li>`,
    )}
  </ul>`;
}
