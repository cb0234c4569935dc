import { html } from "hono/html";
import { discussedInstance } from "../questions/served.ts";
import { page } from "./page.ts";

const preview = `/assessment/ui/views/question.preview.quorvi.html?qIID=${discussedInstance}`;

/** What a class talks about: in general, and about one question. */
export const discussionPage = () =>
  page({
    title: "My class talks",
    scripts: ["discussion-loader.js", "discussion-page.js"],
    styles: ["/quorvi/ui/css/main"],
    body: html`<div id="groupDiscussion"></div>
      <iframe id="assessmentFrame" title="Question" data-src="${preview}"></iframe>`,
  });
