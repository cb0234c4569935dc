import type { Test } from "../assessment/records";
import { get } from "../assessment/requests";
import { draw, html } from "../platform/markup";

/** Lists practices in the element. One tap starts one, and its Exit leads back here. */
export function showPractices(list: HTMLElement): void {
  get<{ tests?: Test[] }>("/assessment/api/browse/info/tests?pageNum=1&pageSize=20", {
    success: ({ tests = [] }) =>
      draw(tests.filter(({ questionsCount }) => questionsCount).map(practice), list),
  });
}

function practice({ handle, title, testType, owner }: Test) {
  const route =
    testType?.name === "quiz"
      ? `quiz/${handle}/${owner?.login}`
      : `practice/${encodeURIComponent(handle ?? "")}`;
  const home = encodeURIComponent("./davidivedar/index.html");
  return html`<li>
    <a class="row" href="../index.html?test/view/${route}&ep=${home}">
      <span class="badge-icon"><span class="icon icon-play"></span></span>
      <span class="grow"><b>${title}</b></span>
      <span class="icon icon-next soft"></span>
    </a>
  </li>`;
}
