import type { TestScore } from "../../assessment/records";
import { scorePercent } from "../../attempt/submission/submitted-attempt";
import { scoreRing } from "../../components/ring";
import { html } from "../../platform/markup";
import { carried, collection, returnParameter } from "../../runtime/address/carried";
import { appHeader } from "../../shell/menu/header";
import { isAdaptiveAttempt } from "./load";
import type { ReportState } from "./state";

export function reportPage({ address, member, testScore }: ReportState, goBack: () => void) {
  return html`${appHeader({ title: "Your score", back: goBack, member })}
    <main class="page">
      <div id="attemptScore">${score(testScore)}</div>
      <a class="button" href=${address.testViewhashParam + carried(address, ...collection) + returnParameter(address)}>Practice again</a>
    </main>`;
}

/** Of an adaptive practice the way to its goal, otherwise the right answers of all questions. */
function score(testScore: TestScore) {
  const { pointsAndAwards, questionsCount, test } = testScore;
  const countsToGoal = isAdaptiveAttempt(testScore);
  const result = countsToGoal
    ? `${pointsAndAwards?.correctAnswers} right, the goal was ${pointsAndAwards?.goal}`
    : `${testScore.score} of ${questionsCount} right`;
  return html`${scoreRing(Math.min(100, scorePercent(testScore, countsToGoal)))}
    <h1>${test?.title}</h1>
    <p>${result}</p>`;
}
