import { html, nothing } from "../platform/markup";
import { errorPage, questionError } from "./errors/view";
import { helpControls, hintOffer } from "./help/view";
import { improveControl } from "./improve/control";
import { guidedNavigation, pagination } from "./navigation/view";
import { scratchPadControl, scratchpad } from "./pad/view";
import { builderFrame } from "./page/frame-height";
import { progress } from "./progress/view";
import { question, questionControls } from "./question/view";
import { hasCourse } from "./run/state";
import { pageClasses } from "./screen/state";
import { header, loader } from "./screen/view";
import type { PlayerState } from "./state";
import { quizTimer } from "./timer/view";
import { unasked } from "./voice/view";

type Around = typeof import("./around");

/**
 * The whole page. Each region draws itself. What lies around the question is drawn once its code is there, which
 * loads while the learner reads the first question.
 */
export function playerPage(state: PlayerState, around?: Around) {
  const spoken = unasked(state, hintOffer(state));
  return html`
    <div id="walkthrough"></div>
    <div id="walkthroughView"></div>
    ${state.run.testType === "previewQuestion" ? nothing : header(state, guidedNavigation(state))}
    <main id="container" class="${pageClasses(state, "container")} ${builderFrame() ? "quiz-preview-container" : ""}">
      ${hasCourse(state.run) ? progress(state, spoken) : spoken} ${quizTimer(state)} ${questionError(state)} ${question(state)} ${pagination(state)}
      ${improveControl(state)} ${around?.panelBelow(state) ?? nothing}
      <div class="player-foot ${state.question.holdsTaps ? "holds-taps" : ""}">${questionControls(state)} ${helpControls(state, scratchPadControl(state))}</div>
    </main>
    ${errorPage(state)} ${around?.reportOpening(state) ?? loader(state)} ${scratchpad(state)}
    ${around?.around(state) ?? nothing}
    <div id="resolutor"></div>
  `;
}
