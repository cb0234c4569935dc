import type { TestScore } from "../assessment/records";
import { getTestScore } from "../assessment/test-scores";
import { getTestInfo } from "../assessment/tests";
import { isOn, policyValue } from "../attempt/policies";
import { scorePercent } from "../attempt/submission/submitted-attempt";
import { scoreRing } from "../components/ring";
import { draw, html } from "../platform/markup";
import { carried, collection, returnParameter } from "../runtime/address/carried";
import { type DetailsAddress, readDetailsAddress } from "../runtime/address/details-address";
import { pages } from "../runtime/address/pages";
import { useResponseCache } from "../runtime/cache/cache-hooks";
import { bindForLoad } from "../runtime/frame/frame-size";
import { modalityAssignLibLoader } from "../runtime/index-page/site-scripts";
import type { PageKind } from "../runtime/index-page/url-resolver";
import { leadBack } from "../shell/links/way-back";
import "./plain-details.css";

/** The practice that the page was opened with, its score after an attempt, and the ways into it and back. */
export function detailsPage(): PageKind {
  const address = readDetailsAddress(location.href);
  const { testScoreID: testScoreId } = address;
  return {
    template: html`<main class="page">
      <h1>${testScoreId ? "Your score" : "Practice details"}</h1>
      <div id="attemptScore" role="status"><span class="loader"></span></div>
      <p class="ways">
        <a class="button" href=${address.testViewhashParam + carried(address, ...collection) + returnParameter(address)}>${testScoreId ? "Practice again" : "Start"}</a>
        <a id="backButton" class="button morvelle" href=${pages.home()}>Go back</a>
      </p>
    </main>`,
    start() {
      useResponseCache();
      modalityAssignLibLoader();
      bindForLoad();
      leadBack(document.querySelector<HTMLAnchorElement>("#backButton")!);
      const place = document.getElementById("attemptScore")!;
      if (testScoreId) showScore(testScoreId, place);
      else showTitle(address, place);
    },
  };
}

function showTitle({ testId, testPerma }: DetailsAddress, place: HTMLElement): void {
  const isAsked = getTestInfo({
    testId,
    testPerma,
    success({ test }) {
      place.replaceChildren();
      draw(html`<b>${test.title}</b>`, place);
    },
    // What the player says of it is more than this page could.
    error: () => place.replaceChildren(),
  });
  if (isAsked === false) place.replaceChildren();
}

function showScore(testScoreId: string, place: HTMLElement): void {
  getTestScore({
    testScoreId,
    success({ testScore }) {
      place.replaceChildren();
      draw(score(testScore), place);
    },
    error({ message }) {
      place.textContent = message || "This score can't be shown.";
    },
  });
}

const countsToGoal = ({ policies }: TestScore) => isOn(policyValue(policies, "adaptive"));
/** Who went on past the goal has reached all of it. */
const percentOf = (testScore: TestScore) => Math.min(100, scorePercent(testScore, countsToGoal(testScore)));

/** Of an adaptive practice the way to its goal, otherwise the right answers of all questions. */
function score(testScore: TestScore) {
  const { pointsAndAwards, questionsCount, test } = testScore;
  const result = countsToGoal(testScore)
    ? `${pointsAndAwards?.correctAnswers} right, the goal was ${pointsAndAwards?.goal}`
    : `${testScore.score} of ${questionsCount} right`;
  return html`${scoreRing(percentOf(testScore))}
    <p><b>${test?.title}</b><br />${result}</p>`;
}
