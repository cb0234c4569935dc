import { html } from "hono/html";
import { page } from "./page.ts";

const builder = "/assessment/ui/views/test.builder.html";
const path = /^\/(?:create\/exercise\/test|editor\/test\/([^/]+)\/[^/]*\/([^/]+)\/([^/]*))\/?$/;

export const isQuizPage = (address: string): boolean => path.test(address);

/** The web site's page around the quiz builder: for a new quiz, or for the one that the address names. */
export function quizPage(address: URL) {
  const [, type, handle, owner = ""] = path.exec(address.pathname) ?? [];
  const route = type ? `edit/${type}/${handle}${owner && `/${decodeURIComponent(owner)}`}` : "create";
  // Parameters that the builder reads only from its own address.
  const given = ["referrer", "encoded_id", "question_id", "questionPage", "impersonateMemberID"]
    .filter((name) => address.searchParams.get(name))
    .map((name) => `&${name}=${encodeURIComponent(address.searchParams.get(name)!)}`);
  return page({
    title: "Quiz editor",
    scripts: ["quiz-page.js"],
    body: html`<div id="createworkbookwrapper">
        <p><a class="button back-button" href="/my/tests/">Back</a></p>
        <h2><a class="js-quiz-back" id="mode_title" href="${address.pathname + address.search}">New Quiz</a></h2>
      </div>
      <iframe id="assessmentFrame" title="Quiz editor" data-src="${builder}?${route}${given.join("")}"></iframe>`,
  });
}
