import { html } from "hono/html";
import type { Member } from "../samples/members.ts";
import { page } from "./page.ts";

const framed = "/assessment/ui/davidivedar/index.html";

/** The web site's pages of the summer challenge: what our page shows in them, it names itself. */
export function summerPage(member: Member | undefined) {
  return page({
    title: "Korvella",
    scripts: ["loader.js", "own-modules.js", "summer-page.js"],
    ours: ["/assessment/settings.js"],
    before: html`<header class="site-header" data-user="${member?.login ?? ""}">${member?.firstName ?? "Welcome"}</header>`,
    body: html`<div id="sharePlaneWrapper"></div>
      <div id="content-area">
        <p id="smr-loading">one moment</p>
        <iframe id="assessmentFrame" title="Korvella" data-src="${framed}"></iframe>
      </div>`,
    after: html`<div class="footer-space"></div>
      <footer id="footer" class="site-footer">The end of the page</footer>`,
  });
}
