/*
 * Builds the page of one concept, with its text on one side and the practice widget and badge on
 * the other. Both are always in the markup, and the member's role decides which of them starts
 * hidden. What the script needs, the concept's id and handle and the role, travels in data
 * attributes of the page. concept-page.js reads them, then starts the badge and offers the
 * renderer for the widget.
 */
import { html } from "hono/html";
import type { Concept } from "../samples/concepts.ts";
import type { Member } from "../samples/members.ts";
import { page } from "./page.ts";

/** The markup of the practice badge, in which our script finds the parts for wide windows and for phones. */
const badge = (isHidden: boolean) => html`<section class="practice-badge-wrapper ${isHidden ? "hide" : ""}">
  <div id="practiceBadge" class="practice-badge hide">
    <div class="practice-badge-container">
      ${ring()}
      <div class="badge-text">
        <div class="top-section">
          <span class="icon-container"><i></i></span>
          <p class="description"></p>
        </div>
        ${memory()}
        <button type="button" class="redirect-button">
          <span class="button-text">Practice</span><i class="js-badge-icon icon-arrow_right"></i>
        </button>
        ${options()}
      </div>
    </div>
    <div class="practice-badge-container small">
      ${ring()}
      <p class="description"></p>
      ${memory()}
      <button type="button" class="redirect-button">
        <span class="small-button-text">Practice</span><i></i>
      </button>
      ${options()}
    </div>
  </div>
</section>`;

/**
 * Stands in the badge twice, in the wide and in the small container, so its parts carry classes
 * and no ids.
 */
function ring() {
  return html`<div class="pie-container">
    <div class="hold"><div class="pie"></div><div class="pie"></div></div>
    <div class="inner-circle"></div>
    <div class="content"><span class="large-text"></span></div>
  </div>`;
}

function memory() {
  return html`<div class="memory-boost-section hide">
    <i class="boost-icon"></i>
    <span>Your memory of it: <b class="boost-message"></b></span>
  </div>`;
}

/** What teachers can do with the practice. */
function options() {
  // Both buttons start hidden, whoever the member is; showing them is left to the page's scripts.
  return html`<div class="badge-option-container">
    <button type="button" class="js-more-badge-option js-assign-btn hide">Assign to a class</button>
    <button type="button" class="js-more-badge-option js-preview-btn hide">Preview</button>
  </div>`;
}

/** The site's page of a concept, with its practice in place. */
export function conceptPage(concept: Concept, member: Member | undefined) {
  // A teacher gets the badge and a wide text column, with the widget hidden. A learner, or a
  // visitor without a member, gets the widget and a narrower column, with the badge's wrapper
  // hidden. The inner badge starts hidden in either case.
  const hasBadgeFirst = member?.role === "teacher";
  return page({
    title: concept.name,
    scripts: ["concept-page.js"],
    data: { "encoded-id": concept.encodedID, handle: concept.handle, role: member?.role ?? "" },
    body: html`${member ? "" : html`<button type="button" id="top_nav_signin">Sign in</button>`}
      <div class="concept-columns">
        <div id="details_tabs" class="${hasBadgeFirst ? "large-11" : "large-8 change-width"}">
          <p>The web site explains the concept here, with pictures and examples.</p>
          <p><a href="/my/groups/">My class</a></p>
        </div>
        <aside class="sticky-widget">
          <div id="practiceWidget" class="${hasBadgeFirst ? "hide" : ""}"></div>
          ${badge(!hasBadgeFirst)}
        </aside>
      </div>`,
  });
}
