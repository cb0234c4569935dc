import { encodeHTML } from "../runtime/markup-text";
import { emailLink } from "./links";
import type { Shared } from "./shared";

/** What the e-mail begins with, line by line. */
export function greeting(resourceType: string): string[] {
  if (resourceType === "questionDiscussion")
    return ["Hi! There's an interesting discussion happening here.", "Join the conversation"];
  if (resourceType === "Discussion")
    return ["Hi! I'd like to invite you to join this discussion at the Tessaro:"];
  return ["Hi! I have found this great resource at Zembra..."];
}

const text = (value: string) => encodeHTML(value).replaceAll('"', "&quot;");

/** The e-mail as HTML, with its styles inline, since no style sheet goes along. */
export function emailBody(it: Shared): string {
  if (it.shareBody) return `<div>${it.shareBody}</div>`;
  const link = text(emailLink(it));
  const picture = it.shareImage
    ? `<img src="${text(it.shareImage)}" alt="" width="80" style="width:80px;margin-right:16px;vertical-align:top">`
    : "";
  return `<div>${greeting(it.resourceType).map(text).join("<br>")}</div>
<div style="margin-top:16px">${picture}<div style="display:inline-block;max-width:400px">
<b>${text(it.shareTitle)}</b><br><a href="${link}">${link}</a></div></div>`;
}
