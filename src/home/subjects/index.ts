import type { Member } from "../../assessment/member";
import { draw } from "../../platform/markup";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { begin } from "./actions";
import { screenName } from "./state";
import { start } from "./store";
import { subjectsPage } from "./view";

/** Shows what there is to practise, where the member was last. */
export function showSubjects(member: Member): void {
  let logged = "";
  start((state) => {
    draw(subjectsPage(state), document.body);
    const name = screenName(state);
    // Later, for the learner waits for this screen.
    if (name && name !== logged) setTimeout(logScreenViewEventForApp, 0, name);
    logged = name || logged;
  });
  begin(member);
}
