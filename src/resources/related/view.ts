import { authored, html, nothing } from "../../platform/markup";
import { getModalityIcon } from "../kinds";
import { isListed, type Related } from "./state";
import "./related.css";

/** Leads to all that the web site has on the concept. */
export function seeAll({ page, total }: Related, inNewWindow = true) {
  return page && total > 0 ? siteLink(page, "all", inNewWindow, `See all (${total})`) : nothing;
}

/** A link for each kind, and the one to all. */
export function kindLinks(related: Related, inNewWindow: boolean) {
  const { kinds, page } = related;
  if (!page) return nothing;
  return html`<p class="modal-subtitle"><b>Study</b> // Learn or refresh your memory.</p>
    <ul class="modality-types-wrapper">
      ${kinds.filter(isListed).map(({ name, className, count }) => {
        // The name of a kind is HTML: that of books holds an icon.
        const text = html`<span class="icon ${getModalityIcon(name)}"></span>${authored(name)} (${count})`;
        return html`<li>${siteLink(page, className, inNewWindow, text)}</li>`;
      })}
      <li>${seeAll(related, inNewWindow)}</li>
    </ul>`;
}

/**
 * A link to the site's page with one kind of resources, or with all. In a new window, that page must not offer a way
 * back.
 */
function siteLink(page: string, className: string, inNewWindow: boolean, text: unknown) {
  return html`<a
    class="modalityType"
    data-modalityClassName=${className}
    href="${page}?by=zembra&difficulty=all#${className}${inNewWindow ? "&noback=true" : ""}"
    target=${inNewWindow ? "_blank" : nothing}
    rel=${inNewWindow ? "noopener" : nothing}
    >${text}</a
  >`;
}
