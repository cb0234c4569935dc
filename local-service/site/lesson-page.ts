import { html } from "hono/html";
import { page } from "./page.ts";

const builder = "/assessment/ui/views/question.builder.html";

/**
 * Where lessons with interactive objects are put together. "object" in the address names the object at hand, and
 * "question" one that is to be changed.
 */
export function lessonPage({ searchParams }: URL) {
  const object = searchParams.get("object") ?? "";
  const question = searchParams.get("question");
  const type = searchParams.get("qType");
  const route = question
    ? `edit/${encodeURIComponent(question)}`
    : `create/MAT.ALG.130&create=true${type ? `&qType=${encodeURIComponent(type)}` : ""}`;
  return page({
    title: "Lesson editor",
    scripts: ["lesson-page.js"],
    data: { object },
    body: html`<p class="row">
        <a class="button" href="?object=ilo7&qType=short-answer">A question for "ilo7"</a>
        <a class="button" href="?object=ilo7&qType=geometry-interactive">A new object</a>
      </p>
      <iframe id="assessmentFrame" title="Question" src="${builder}?${route}&vimbo=true"></iframe>
      <h2>What the builder has told</h2>
      <ol id="calls"></ol>`,
  });
}
