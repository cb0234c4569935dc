import type { Member } from "../../assessment/member";
import { draw } from "../../platform/markup";
import { loadFilesAhead } from "../../platform/view/files-ahead";
import { followBrowserBack } from "../../shell/links/browser-back";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { goBack } from "./actions";
import { begin } from "./begin";
import { hasWayBack, screenName } from "./state";
import { start, state } from "./store";
import { subjectsPage } from "./view";

/** Shows what there is to practise, where the member was last. */
export function showSubjects(member: Member): void {
  let logged = "";
  // Runs a moment after drawing, so that the learner needn't wait for it and screens passed through on the way aren't
  // recorded.
  const logScreen = () => {
    const name = screenName(state());
    if (!name || name === logged) return;
    logged = name;
    logScreenViewEventForApp(name);
  };
  const keepStep = followBrowserBack(() => hasWayBack(state()), goBack);
  start((state) => {
    draw(subjectsPage(state), document.body);
    keepStep();
    // The next tap may open a practice, so its files load now.
    if (state.pane !== "subjects") loadFilesAhead();
    if (screenName(state) !== logged) setTimeout(logScreen);
  });
  begin(member);
}
