import { html, nothing } from "../platform/markup";
import { signInDialogs } from "./dialogs/view";
import { endingDialogs, endingPages } from "./ending/view";
import { errorPage, questionError, reportPanel } from "./errors/view";
import { gatePages } from "./gates/view";
import { helpControls, helpDialogs, hintPopup } from "./help/view";
import { miniReport } from "./leaving/view";
import { guidedNavigation } from "./navigation/view";
import { panels } from "./panels/view";
import { progress } from "./progress/view";
import { question, questionControls } from "./question/view";
import { hasCourse } from "./run/state";
import { header, loader, pageClasses } from "./screen/view";
import type { PlayerState } from "./state";
import { quizTimer, timerDialogs } from "./timer/view";

/** The whole page. Each region draws itself. */
export function playerPage(state: PlayerState) {
  return html`
    <div id="walkthrough"></div>
    <div id="walkthroughView"></div>
    ${state.run.testType === "previewQuestion" ? nothing : header(state)}
    <main id="container" class=${pageClasses(state, "container")}>
      ${hasCourse(state.run) ? progress(state) : nothing} ${quizTimer(state)} ${questionError(state)} ${question(state)} ${guidedNavigation(state)} ${questionControls(state)}
      ${helpControls(state)} ${hintPopup(state)}
    </main>
    ${gatePages(state)} ${panels(state)} ${reportPanel(state)} ${errorPage(state)} ${loader(state)}
    ${miniReport(state)} ${endingPages(state)} ${timerDialogs(state)} ${endingDialogs(state)}
    ${signInDialogs(state)} ${helpDialogs(state)}
    <div id="resolutor"></div>
  `;
}
