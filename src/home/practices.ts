import { getTests } from "../assessment/quizzes";
import type { Test } from "../assessment/records";
import { draw, html } from "../platform/markup";
import { practiceLink } from "../runtime/address/practice-links";

/** Lists practices in the element. One tap starts one, and its Exit leads back here. */
export function showPractices(list: HTMLElement): void {
  getTests({
    pageSize: 20,
    success: ({ tests = [] }) =>
      draw(tests.filter(({ questionsCount }) => questionsCount).map(practice), list),
  });
}

function practice({ handle = "", title, testType, owner }: Test) {
  const named = testType?.name === "quiz" ? { handle, owner: owner?.login ?? "" } : { handle };
  const address = practiceLink("view", named, {}, location.pathname);
  return html`<li>
    <a class="row" href=${address}>
      <span class="badge-icon"><span class="icon icon-play"></span></span>
      <span class="grow"><b>${title}</b></span>
      <span class="icon icon-next soft"></span>
    </a>
  </li>`;
}
