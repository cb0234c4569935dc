import { type Member, member } from "../assessment/member";
import type { Test, TestScore } from "../assessment/records";
import { isTeacher, siteRole } from "../assessment/roles";
import { getTestScore } from "../assessment/test-scores";
import { getTestInfo } from "../assessment/tests";
import { isOn, policyValue } from "../attempt/policies";
import { scorePercent } from "../attempt/submission/submitted-attempt";
import { scoreRing } from "../components/ring";
import { draw, html } from "../platform/markup";
import { showMoreOptions } from "../resources/more/actions";
import { showRecommended } from "../resources/panel";
import { publishResources } from "../resources/publish";
import { showStandards } from "../resources/standards/actions";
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
      <div id="recommendationContainer"></div>
      <div class="standards-container"></div>
      <div class="more-detail-option"></div>
    </main>`,
    start() {
      useResponseCache();
      publishResources();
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
      showAround(test, testPerma);
    },
    // What the player says of it is more than this page could.
    error: () => place.replaceChildren(),
  });
  if (isAsked === false) place.replaceChildren();
}

/** What else there is to learn from, and to do with the practice. */
function showAround(test: Test, testPerma: string): void {
  const { _id: testID, title: testTitle = "", encodedIDs: [encodedID = ""] = [], handle = "" } = test;
  if (!encodedID) return;
  const isOnSite = !assessment_configs.isApp();
  const place = (selector: string) => document.querySelector<HTMLElement>(selector)!;
  showRecommended(place("#recommendationContainer"), {
    encodedID,
    instanceID: test.pointsAndAwards?.testScoreID ?? testID,
    title: "Prepare before you practice",
    inModal: true,
    related: isOnSite ? { isStudent: true } : undefined,
  });
  if (!isOnSite) return;
  showStandards(place(".standards-container"), { encodedID, testTitle });
  const showMore = (learner?: Member) =>
    showMoreOptions(place(".more-detail-option"), {
      encodedID,
      artifactID: String(test.artifactID ?? testID),
      testTitle,
      testPerma,
      testHandle: handle,
      isSignedIn: Boolean(learner),
      isStudent: learner ? !isTeacher(learner) : siteRole() === "student",
    });
  member.getMyInfo({ background: true, success: (info) => showMore(info.member), error: () => showMore() });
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
