import { html } from "hono/html";
import type { Member } from "../samples/members.ts";
import { page } from "./page.ts";
import { siteFrame } from "./site-frame.ts";

/** The web site's own page with the settings of a member. */
export function settingsPage(member: Member | undefined) {
  return page({
    title: "My account",
    ...siteFrame(member),
    scripts: ["visitor.js", "settings-page.js"],
    body: html`<div id="settingContainer"></div>`,
  });
}
