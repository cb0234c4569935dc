/*
 * Draws concept rows as list items, for a caller that supplies the list around them. A group's
 * inner rows go through the same function, so groups can nest. A click on a linked name announces
 * the next page's title and subject, and the link then opens as usual.
 */
import { announce } from "../../components/opening";
import { scoreRing } from "../../components/ring";
import { html, nothing } from "../../platform/markup";
import type { ConceptRow } from "./state";
import "./concept-rows.css";

/** Concepts that lead to their practices, with a ring for each best score; groups hold further ones. */
export function conceptRows(
  rows: readonly ConceptRow[],
  place: "outer-child" | "inner-child" = "outer-child",
): unknown[] {
  // Only an undefined score counts as none, so 0 still gets a ring. A row with neither score nor
  // address ends empty, and an empty group gets no inner list.
  return rows.map(
    ({ name, address, best, isRepeated, rows: inner }) => html`<li
      class="${place} row collapse select-collection-wrapper js-select-concept-wrapper js-concept-select concept-row-score ${inner ? "no-hover" : "pointer"} ${isRepeated ? "shift-row" : ""}"
    >
      <span class="concept-name"
        ><span class="js-concept-name" dir="auto"><a
            title="${name} Practice"
            href=${address ?? nothing}
            @click=${(event: Event) => address && tellDetails(event, address, name)}
            >${name}</a></span></span
      >
      ${best === undefined ? address && arrow : score(best)}
      ${inner?.length ? html`<ul>${conceptRows(inner, "inner-child")}</ul>` : nothing}
    </li>`,
  );
}

const arrow = html`<span class="way-on"><span class="icon icon-next"></span></span>`;

function score(percent: number) {
  const label = html`<span class="unseen">Best score: </span><span class="progress-label">${percent}%</span>`;
  return html`<span class="right concept-score active">
    <span class="progress-container">${scoreRing(percent, { label })}</span>
  </span>`;
}

/** Tells the next page the name and the subject, so that it can show both at once. */
function tellDetails({ currentTarget }: Event, address: string, title: string): void {
  // Looks upwards from the link that holds the listener; without a marked ancestor the subject is
  // "".
  const subject = (currentTarget as Element).closest<HTMLElement>("[data-subject]")?.dataset.subject ?? "";
  announce(address, { title, subject });
}
