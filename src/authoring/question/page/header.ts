/*
 * Draws the top of the page: the concept's name, whether the question is being created or edited,
 * how saving stands, and buttons for going back, beginning anew, copying and deleting. What is
 * offered depends on whether the page is framed, on the addresses that can be found, and on how
 * far the question has been saved.
 */
import { html, nothing } from "../../../platform/markup";
import { returnAddress } from "../../../runtime/address/return-address";
import { canPreview } from "../preview/actions";
import { savedLabel } from "../saving/label";
import type { BuilderState } from "../state";
import { copyQuestion, deleteQuestion, goBack, goToConcept, writeAnother } from "../ways-out/actions";
import { conceptHome, conceptOf, wayBack } from "../ways-out/addresses";

/** The concept for which the question is written, and every way out. */
export function header(state: BuilderState) {
  const { question, place } = state;
  // Within another page, that page has its own way back.
  const back = window === window.top && wayBack(state);
  // The address in ep is unchecked, so the arrow appears only if returnAddress accepts it. Without
  // an ep, the way back is enough.
  const hasArrow = back && (!place.ep || returnAddress(place.ep));
  const title = conceptOf(state)?.title;
  // In a frame both sides are false, so the concept's name is plain text there. In a window of its
  // own, the concept's home will do where there is no way back.
  const leads = back || (window === window.top && conceptHome(state));
  // Copying has the same condition as the preview, so a draft can't be copied. Deleting needs only
  // an id, so a stored draft can be deleted.
  return html`<header id="addQuestionHeader">
    ${hasArrow ? control("back", "js-back", "To previous page", goBack) : nothing}
    <div class="names">
      <h1>
      ${
        leads && title
          ? html`<button type="button" id="defaultConceptName" class="link-button" title="To concept home" dir="auto" @click=${goToConcept}>${title}</button>`
          : html`<span id="defaultConceptName" dir="auto">${title}</span>`
      }
      <span aria-hidden="true">//</span> <span>${question.draft ? "Create" : "Edit"}</span>
    </h1>
    ${savedLabel(state)}
    </div>
    ${control("add", "newQuestion", "New question", writeAnother, "New")}
    ${canPreview(state) ? control("copy", "copyConfirmation", "Copy", copyQuestion, "Copy") : nothing}
    ${question.questionId ? control("trash", "deleteConfirmation", "Delete", deleteQuestion, "Delete") : nothing}
  </header>`;
}

/** A plain button of the header, which on phones is only an icon. */
const control = (icon: string, id: string, title: string, act: () => void, label?: string) =>
  html`<button type="button" id=${id} class="icon-button ${label ? "way-out" : ""}" title=${title} aria-label=${label ?? title} @click=${act}>
    <span class="icon icon-${icon}"></span>${label ? html`<span class="label">${label}</span>` : nothing}
  </button>`;
