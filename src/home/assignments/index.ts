import type { Member } from "../../assessment/member";
import { draw } from "../../platform/markup";
import { begin, start } from "./actions";
import { assignmentsPage } from "./view";

/** Shows what the member's teachers gave out; on one assignment, where the page's address names it. */
export function showAssignments(member: Member): void {
  start((state) => draw(assignmentsPage(state), document.body));
  begin(member);
}
