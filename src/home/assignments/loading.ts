import { outcomeOf } from "../../components/outcome";
import { type PagedList, withPage } from "../../components/paged-list";
import {
  type Assignment,
  getCompleteAssignment,
  getIncompleteAssignment,
  getTotalAssignments,
} from "../../content/assignments";
import { keepAssignmentCount } from "../../shell/assignment-count";
import { findAssignment, LISTS, type ListName, listOf, PAGE_SIZE } from "./state";
import { state, update } from "./store";

/** How many there ever were. */
export async function loadCount(): Promise<void> {
  update({ count: "waiting" });
  const count = getTotalAssignments().then((reply) => reply["assignment-count"] ?? 0);
  update({ count: await outcomeOf(count) });
}

const request = { incomplete: getIncompleteAssignment, complete: getCompleteAssignment };

/** Adds the next page to a list. False when none came. */
async function loadNext(name: ListName): Promise<boolean> {
  const list = state().lists[name];
  if (!list.nextPage || list.next === "waiting") return false;
  setList(name, { ...list, next: "waiting" });
  const page = await outcomeOf(request[name](list.nextPage));
  const before = state().lists[name];
  const isThere = "payload" in page;
  setList(name, isThere ? withPage(before, listOf(name, page.payload), idOf) : { ...before, next: page });
  return isThere;
}

const idOf = ({ assignmentID }: Assignment) => assignmentID;

function setList(name: ListName, list: PagedList<Assignment>): void {
  update({ lists: { ...state().lists, [name]: list } });
  // Until a page is there, the last number holds.
  if (name === "incomplete" && !list.next) keepAssignmentCount(list.total);
}

/** The beginning of each list, and the assignment that the page was opened for. */
export async function loadFirst(): Promise<void> {
  await Promise.all(LISTS.map(loadNext));
  await findOpened();
}

/** The assignment that the learner comes back to may stand further down. One that was taken back is nowhere. */
async function findOpened(): Promise<void> {
  const find = () => findAssignment(state().lists, state().opened);
  for (const name of LISTS) {
    while (state().opened !== null && !find() && (await loadNext(name)));
  }
  const found = find();
  if (found) update({ tab: found.list });
  else if (LISTS.every((name) => !state().lists[name].nextPage)) update({ opened: null });
}

export const loadMore = (name: ListName) => loadNext(name).then(findOpened);

/** Asks again for what was shown, which stays until the news is there. */
export async function refresh(): Promise<void> {
  const pages = Math.max(1, Math.ceil(state().lists.incomplete.items.length / PAGE_SIZE));
  const [incomplete, complete] = await Promise.all([
    outcomeOf(getIncompleteAssignment(1, PAGE_SIZE * pages)),
    outcomeOf(getCompleteAssignment()),
  ]);
  if ("failure" in incomplete || "failure" in complete) return;
  setList("incomplete", listOf("incomplete", incomplete.payload));
  setList("complete", listOf("complete", complete.payload));
  await findOpened();
}
