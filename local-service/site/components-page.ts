/*
 * Builds a page on which the shared components can be tried by hand. The markup gives each
 * component its place or a button, and components-page.js finds these by id or by data-act and
 * brings them to life. The frame for the member, or for a visitor without one, comes from
 * siteFrame.
 */
import { html } from "hono/html";
import type { Member } from "../samples/members.ts";
import { page } from "./page.ts";
import { siteFrame } from "./site-frame.ts";

/**
 * The name ends up in data-act, by which the script chooses what a click does.
 */
const act = (name: string, label: string) => html`<button type="button" data-act="${name}">${label}</button>`;

/** Each of our components in use, as on any page of the web site. */
export function componentsPage(member: Member | undefined) {
  const frame = siteFrame(member);
  // The frame is spread before the lists, so these replace its own; that is why ours repeats
  // frame.ours before adding the standard selector.
  return page({
    title: "Components of the web site",
    ...frame,
    ours: [...frame.ours, "/assessment/ui/public/lib/standard-selector/standard-selector.js"],
    scripts: ["visitor.js", "components-page.js"],
    body: html`<div id="breadcrumbWrapper" hidden></div>
      <section>
        <h2>Dialogs</h2>
        <p class="row">
          ${act("alert", "Say something")} ${act("confirm", "Ask something")} ${act("frame", "Show a page")}
        </p>
        <label>Title of a book <input id="txt_artifacttitle" value="Fractions/Decimals" /></label>
        <p>${act("title", "Check the title")}</p>
      </section>
      <section>
        <h2>Sign-in</h2>
        <p class="row">${act("signIn", "Sign in")} <a href="?returnTo=/my/groups/">and go on to my class</a></p>
      </section>
      <section>
        <h2>Announcements</h2>
        <p>${act("contest", "Announce the contest")}</p>
      </section>
      <section>
        <h2>Sharing</h2>
        <p class="row">${act("share", "Share a lesson")} ${act("discussion", "Invite to a discussion")}</p>
      </section>
      <section>
        <h2>Standards</h2>
        <label>What the lesson teaches <input id="txt_standards" placeholder="e.g. equations" autocomplete="off" /></label>
      </section>
      <section>
        <h2>Page links</h2>
        <div id="pages"></div>
      </section>`,
  });
}
