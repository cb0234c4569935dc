import type { Member } from "../../assessment/member";
import { draw } from "../../platform/markup";
import { followBrowserBack } from "../../shell/links/browser-back";
import { begin, goBack } from "./actions";
import { isOnList } from "./state";
import { start, state } from "./store";
import { assignmentsPage } from "./view";

/** Shows what the member's teachers gave out; on one assignment, where the page's address names it. */
export function showAssignments(member: Member): void {
  document.title = "My Assignments | Zembra";
  const keepStep = followBrowserBack(() => !isOnList(state()), goBack);
  start((state) => {
    draw(assignmentsPage(state), document.body);
    keepStep();
  });
  begin(member);
}
