import { scorePercent } from "../../attempt/submission/submitted-attempt";
import { scoreRing } from "../../components/ring";
import { html, nothing } from "../../platform/markup";
import { carried, collection, returnParameter } from "../../runtime/address/carried";
import { appHeader } from "../../shell/menu/header";
import { answersView } from "./answers/view";
import type { ReportState } from "./state";

export function reportPage(state: ReportState, goBack: () => void) {
  const { address, member, whole } = state;
  return html`${appHeader({ title: "Your score", back: goBack, member })}
    <main class="page report">
      <div id="attemptScore">${score(state)}</div>
      <a class="button" href=${address.testViewhashParam + carried(address, ...collection) + returnParameter(address)}>Practice again</a>
      ${whole !== "waiting" && "payload" in whole ? answersView(state) : nothing}
    </main>`;
}

/** Of an adaptive practice the way to its goal, otherwise the right answers of all questions. */
function score({ testScore, isAdaptive }: ReportState) {
  const { pointsAndAwards, questionsCount, test } = testScore;
  const result = isAdaptive
    ? `${pointsAndAwards?.correctAnswers} right, the goal was ${pointsAndAwards?.goal}`
    : `${testScore.score} of ${questionsCount} right`;
  return html`${scoreRing(Math.min(100, scorePercent(testScore, isAdaptive)))}
    <h1>${test?.title}</h1>
    <p>${result}</p>`;
}
