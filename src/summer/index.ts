import { arrangeDialogs } from "../components/dialog";
import type { ChallengeMember } from "../content/summer";
import { draw } from "../platform/markup";
import { followWidth } from "../platform/view/width";
import { catchFocus, isFocusLost } from "../platform/windows/catch-focus";
import { onUnsentAnswers } from "../runtime/requests/unsent-answers";
import type { AppView } from "../shell/app-state";
import { countAssignments, knownAssignments } from "../shell/assignment-count";
import { followBrowserBack } from "../shell/links/browser-back";
import { setBackButtonHandler } from "../shell/slots";
import { goBack, hasUnsavedChoice, hasWayBack } from "./actions";
import { studentInAddress } from "./as-coach";
import { followDay, hasPanel } from "./dashboard/day/actions";
import { openDashboard } from "./dashboard/open";
import { followWeeks } from "./dashboard/weeks/actions";
import { begin } from "./entry/actions";
import { openReport } from "./final-report/actions";
import { followHost, scrollToTop, showShareBar } from "./host";
import { start, state, update } from "./store";
import { summerPage } from "./view";

/** Shows the summer challenge to a member, as far as they are in it. */
export function showSummer(member: ChallengeMember, view: AppView): void {
  const keepStep = followBrowserBack(() => hasWayBack(state()) || hasPanel(state()), goBack);
  const follow = followScreen();
  start((state) => {
    follow(state.screen, () => draw(summerPage(state), document.body));
    arrangeDialogs(document.body);
    keepStep();
  });
  followWidth((isWide) => update({ isWide }));
  followHost();
  followDay();
  followWeeks();
  update({ assignments: knownAssignments() });
  if (assessment_configs.isApp()) void countAssignments().then((assignments) => update({ assignments }));
  setBackButtonHandler(goBack);
  onUnsentAnswers(() => hasUnsavedChoice(state()));
  const student = studentInAddress();
  update({ member, student });
  if (view === "report2016" || view === "report2017")
    void openReport(view === "report2016" ? "2016" : "2017");
  else if (student) openDashboard();
  else begin(member);
}

/**
 * Each part of the challenge begins at its top. Whoever has left the one before by a button, which is gone with it, goes
 * on at the heading.
 */
function followScreen(): (screen: string, draw: () => void) => void {
  let shown = "";
  let isMoving = false;
  return (screen, draw) => {
    const isNext = screen !== shown;
    isMoving ||= isNext && !isFocusLost();
    shown = screen;
    draw();
    if (isNext) {
      scrollToTop();
      // What concerns the member alone isn't there to be shared.
      showShareBar(screen !== "coach" && screen !== "report");
    }
    // While a request is on its way, there is none.
    const heading = document.querySelector<HTMLElement>("main h1");
    if (!isMoving || !heading) return;
    catchFocus(heading);
    isMoving = false;
  };
}
