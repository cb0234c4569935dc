import { html } from "hono/html";
import { findConcept } from "../samples/concepts.ts";
import { page } from "./page.ts";

const studied = ["MAT.ALG.130", "MAT.ALG.210", "SCI.ESC.120", "MAT.ALG.135"];

/** Concepts of a learner's class. Their cover sheets open over the page, or one of them fills it. */
export function groupPage(concept?: string) {
  return page({
    title: concept ? "Concept" : "My class",
    scripts: ["group-page.js"],
    body: concept
      ? html`<div id="coversheet-page" class="concept-coversheet"></div>`
      : html`<ul class="concept-list">
          ${studied.map(
            (id) =>
              html`<li>
                <button type="button" data-encoded-id="${id}">${findConcept(id)?.name ?? "A concept that has moved"}</button>
                <a href="?concept=${id}">as a page</a>
              </li>`,
          )}
        </ul>`,
  });
}
