import { html } from "hono/html";
import type { Member } from "../samples/members.ts";
import { page } from "./page.ts";

/** Coaches have a page of their own, also for an earlier year; all others begin with the challenge's first page. */
const coachPath = /^\/summer\/coach(\/(\d{4}\/?)?)?$/;

/** The web site's pages of the summer challenge: what our page shows in them, it names itself. */
export function summerPage(member: Member | undefined, path: string) {
  const framed = `/assessment/ui/public/lib/summer/${coachPath.test(path) ? "coach" : "summer"}`;
  return page({
    title: "Korvella",
    scripts: ["summer-page.js"],
    before: html`<header class="site-header" data-user="${member?.id ?? ""}">${member?.firstName ?? "Welcome"}</header>`,
    body: html`<div id="sharePlaneWrapper"></div>
      <div id="content-area">
        <p id="smr-loading">one moment</p>
        <iframe id="assessmentFrame" title="Korvella" data-src="${framed}"></iframe>
      </div>`,
    after: html`<div class="footer-space"></div>
      <footer id="footer" class="site-footer">The end of the page</footer>`,
  });
}
