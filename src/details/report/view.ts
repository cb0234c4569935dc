import { isTeacher } from "../../assessment/member/roles";
import { appBanner } from "../../components/app-banner";
import { outcome, payloadOf } from "../../components/outcome";
import { html, nothing } from "../../platform/markup";
import { isCalm } from "../../platform/view/calm";
import { bringIntoSight } from "../../platform/view/scroll";
import { shortTitle } from "../../runtime/page-name";
import { knownAssignments } from "../../shell/assignment-count";
import { appHeader } from "../../shell/menu/header";
import { around } from "../shared/around-view";
import { titleOf } from "../shared/facts";
import { isFullPage, isOnSite } from "../shared/place";
import { assignmentNotice, turnInToPlatform } from "../shared/turn-in";
import { achievements } from "./achievements/view";
import { goBack, tryAgain } from "./actions";
import { answersView } from "./answers/view";
import { shownAttempt, turnTo } from "./attempts/actions";
import { attemptsBar, trend } from "./attempts/view";
import { figures } from "./figures-view";
import { wayBack } from "./links";
import { memoryMeter } from "./memory-view";
import { scoreView } from "./score-view";
import { hasAnswers, percentOf, type ReportState, testOf } from "./state";
import { update } from "./store";
import { summerSummary } from "./summer/view";
import { ways } from "./ways-view";
import "./report.css";

export function reportPage(state: ReportState, load: () => void) {
  const { shown, isAdaptive, address, place } = state;
  const summary = address.isSC ? summerSummary : usualSummary;
  return html`${header(state)}
    <main id="viewGrades" class="page report ${isAdaptive ? "attempt-adaptive-view" : ""}">
      ${shown === "answers" ? nothing : summary(state)} ${answers(state, load)}
      ${state.member === undefined || address.isSC ? nothing : whatElse(state)}
      ${place.isFramed && !address.isInPracticeWidget ? nothing : toTop(address.isInPracticeWidget)}
    </main>`;
}

/** The button back to the top. Only for fingers, since keyboards have a key for that. */
const toTop = (
  isInWidget: boolean,
) => html`<div class="to-top ${isInWidget ? "in-widget" : ""}" aria-hidden="true">
  <button type="button" id="scrollTopPage" class="button morvelle" tabindex="-1" @click=${goToTop}>TOP</button>
</div>`;

/** An enlarged widget's frame is as tall as the report, so that the page around it has to scroll. */
function goToTop(): void {
  const isWhole = document.documentElement.scrollHeight <= innerHeight;
  if (isWhole) bringIntoSight(document.body, "start");
  else scrollTo({ top: 0, behavior: isCalm() ? "auto" : "smooth" });
}

function whatElse(state: ReportState) {
  const test = testOf(state);
  const type = test.testType?.name;
  return around(test, state, {
    prompt: percentOf(state) >= 100 ? "Study more to get ahead" : "Additional ways to learn",
    found: (topic) => update({ topic }),
    has: { resources: type !== "quiz", standards: true, options: type === "practice" },
    isStudent: !isTeacher(state.member),
  });
}

/** The report's own header; as a part of another page, it is left out while nothing leads back inside the report. */
function header(state: ReportState) {
  const { address, place, member, shown } = state;
  const isAlone = assessment_configs.isApp() || !place.isFramed || address.mode === "tunnel";
  const isPart = !isAlone && (address.isEmbed || !isFullPage(address, place));
  if (isPart && shown !== "answers") return nothing;
  return appHeader({
    title: shortTitle(titleOf(testOf(state))),
    back: shown === "answers" || wayBack(state) ? goBack : null,
    member,
    assignments: knownAssignments(),
  });
}

/** A partner's app takes scores on the details of a practice alone. */
const hasOwnTurnIn = ({ address }: ReportState) => address.context.startsWith("partnerApp");

/** The notice that a teacher waits for the score. It comes late, so it stands below the buttons, which must not move. */
function turnIn(state: ReportState) {
  const test = testOf(state);
  return html`${assignmentNotice(state, test, () => update({}), shownAttempt)}
  ${hasOwnTurnIn(state) ? nothing : turnInToPlatform(state, test, { tryAgainHandler: tryAgain })}`;
}

function usualSummary(state: ReportState) {
  const { isNarrow, shown } = state;
  return html`<section id="attemptDetailContainer" class="summary">
      <div class="how" data-subject=${testOf(state).encodedIDs?.[0] ?? nothing}>
        ${attemptsBar(state)}
        ${isNarrow && shown === "trend" ? trend(state) : scoreView(state)}
      </div>
      <div class="then">
        ${ways(state)} ${turnIn(state)} ${memoryMeter(state)} ${figures(state)}
      </div>
    </section>
    ${isOnSite(state) ? appBanner(() => update({})) : nothing}
    ${achievements(state)}
    ${isNarrow ? nothing : trend(state)}`;
}

function answers(state: ReportState, load: () => void) {
  const { whole, scoreOffset, member, address, isNarrow, shown } = state;
  const isThere = payloadOf(whole) === true;
  if (isThere && !hasAnswers(state)) return nothing;
  // In the summer challenge, a phone shows the answers only on request.
  if (isThere && address.isSC && isNarrow && shown !== "answers") return nothing;
  // Before the member is known, the page as a whole has to be loaded again.
  const repeat = member === undefined ? load : () => turnTo(scoreOffset);
  return outcome(whole, { show: () => answersView(state), repeat, shape: "rows" });
}
